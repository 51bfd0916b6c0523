/*
 * Declares small classes that give the reflection macros something to describe: properties, a
 * field, an event, methods, computed values, an interface, two bases and a template. Observed and
 * Tracked log what their hooks are told, Observed in a list of names and Tracked in one string, so
 * a test can tell whose hook ran and in which order.
 */
#pragma once

#include "Core/Reflection/Properties.h"

/// Two roots with a rule for changes each, as scene components and fight entities are.
namespace Demo {

class Observed {
    ROOT_CLASS(Observed)
public:
    virtual ~Observed() = default;
    void Changing_(const Core::Member&) {}
    void Changed_(const Core::Member& member) { Notices.push_back(std::string(member.Name)); }
    std::vector<std::string> Notices;
};

class Tracked {
    ROOT_CLASS(Tracked)
public:
    virtual ~Tracked() = default;
    void NoteRead_(const Core::Member& member) const { Reads.push_back(&member); }
    // A change that calls this hook and then Changed_ for a member named Health leaves
    // "<Health>Health" in Trace.
    void Changing_(const Core::Member& member) { Trace += "<" + std::string(member.Name); }
    void Changed_(const Core::Member& member) { Trace += ">" + std::string(member.Name); }
    // NoteRead_ is const and still appends here, hence mutable.
    mutable std::vector<const Core::Member*> Reads;
    std::string Trace;
};

class IPriced {
public:
    virtual ~IPriced() = default;
    virtual int Price() const = 0;
};

class Shop : public Observed, public IPriced {
    CLASS(Shop, Observed, IPriced)
    PROPERTY(Price, int) = 50;
    FIELD(Caption, std::string) = "shop";
    EVENT(Sold, int)
public:
    // Derived from Price at each evaluation: the default of 50 gives 150.
    COMPUTED(Total, int) { return 3 * Price(); }
    METHOD(Buy) { ++Bought; }
    METHOD(Restock, int amount) { Stock += amount; }
    int Bought = 0;
    int Stock = 0;
};

class CornerShop : public Shop {
    CLASS(CornerShop, Shop)
    PROPERTY(Open, bool) = false;
    PROPERTY(Neighbour, Core::Ref<IPriced>) = {};
};

/// Both a component and an entity in shape: the last base's rule holds.
class View : public Observed, public Tracked {
    CLASS(View, Observed, Tracked)
    PROPERTY(Health, int) = 0;
};

template <class T> class Slot : public Observed {
    CLASS(Slot, Observed)
    PROPERTY(Item, T) = {};
};
template <class T> TEMPLATE_MEMBERS(Slot<T>)

} // namespace Demo
