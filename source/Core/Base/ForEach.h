/*
 * Expands a macro over a list by repeated scanning: each step handles one argument and leaves a
 * call for the rest, which the next scan expands.
 */
#pragma once

/// FOR_EACH(Row, a, b, c) is Row(a) Row(b) Row(c), for up to some 300 arguments.
#define FOR_EACH(Macro, ...) __VA_OPT__(FOR_EACH_5_(FOR_EACH_STEP_(Macro, __VA_ARGS__)))
#define FOR_EACH_STEP_(Macro, First, ...)                                                                    \
    Macro(First) __VA_OPT__(FOR_EACH_AGAIN_ FOR_EACH_PAREN_(Macro, __VA_ARGS__))
#define FOR_EACH_PAREN_ ()
// Named without its parentheses in the step, since a macro isn't expanded again inside itself.
#define FOR_EACH_AGAIN_() FOR_EACH_STEP_
// Each level quadruples the scans: 4 * 4 * 4 * 4 = 256 innermost ones.
#define FOR_EACH_5_(...) FOR_EACH_4_(FOR_EACH_4_(FOR_EACH_4_(FOR_EACH_4_(__VA_ARGS__))))
#define FOR_EACH_4_(...) FOR_EACH_3_(FOR_EACH_3_(FOR_EACH_3_(FOR_EACH_3_(__VA_ARGS__))))
#define FOR_EACH_3_(...) FOR_EACH_2_(FOR_EACH_2_(FOR_EACH_2_(FOR_EACH_2_(__VA_ARGS__))))
#define FOR_EACH_2_(...) FOR_EACH_1_(FOR_EACH_1_(FOR_EACH_1_(FOR_EACH_1_(__VA_ARGS__))))
#define FOR_EACH_1_(...) __VA_ARGS__
