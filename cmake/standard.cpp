// Part of every program: what the precompiled header leaves to one place. Also gives that header a target,
// and modules without sources something to compile.
template void fmt::detail::vformat_to<char>(buffer<char>&, fmt::basic_string_view<char>,
                                            fmt::basic_format_args<FMT_BUFFER_CONTEXT(type_identity_t<char>)>,
                                            locale_ref);
