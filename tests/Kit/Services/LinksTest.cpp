/*
 * The first address opened, before there is a listener, stays the launch address; a later one
 * reaches the listener and doesn't replace it.
 */
#include "Kit/Services/Links.h"

#include <gtest/gtest.h>

namespace Kit {

TEST(Links, WhatComesBeforeTheStartIsTheLaunchAddress) {
    Links links;
    links.Open("murble://a/dl/team/1");
    EXPECT_EQ(links.LaunchAddress(), "murble://a/dl/team/1");
    std::string opened;
    links.Opened.Add([&](const std::string& address) { opened = address; });
    links.Open("murble://a/dl/team/2");
    EXPECT_EQ(opened, "murble://a/dl/team/2");
    EXPECT_EQ(links.LaunchAddress(), "murble://a/dl/team/1");
}

} // namespace Kit
