// Gives the precompiled header a target, and modules without sources something to compile.
