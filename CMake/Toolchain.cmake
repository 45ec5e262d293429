# A new member of an enumeration is named wherever it needs a decision. What is deprecated differs between the releases of
# Debian, and the older one lacks the replacements.
add_compile_options(-Wall -Wextra -Werror=switch -Wno-deprecated-declarations -fno-omit-frame-pointer)

if(SANITIZE)
    # A report tells functions and lines. All that a debugger shows besides would double the build's size. Guards round
    # global data would lie round each place of which the other sanitizer may tell: programs would be twice as large, and
    # each test would begin a second later. What we play on reads numbers at any address.
    add_compile_options(-fsanitize=address,undefined -fno-sanitize=alignment -fno-sanitize-recover=undefined
        "SHELL:-mllvm -asan-globals=0" -g1)
    # Programs at a fixed address need no list of all pointers that the sanitizers' data hold: a third of their size.
    add_link_options(-fsanitize=address,undefined -no-pie -Wl,--compress-debug-sections=zlib)
    add_library(SanitizerOptions OBJECT ${CMAKE_CURRENT_LIST_DIR}/SanitizerOptions.cpp)
    set_target_properties(SanitizerOptions PROPERTIES AUTOMOC OFF UNITY_BUILD OFF)
    link_libraries($<$<STREQUAL:$<TARGET_PROPERTY:TYPE>,EXECUTABLE>:$<TARGET_OBJECTS:SanitizerOptions>>)
endif()

find_program(CCACHE ccache)
if(CCACHE)
    # What one clone has compiled serves all others: paths are told apart from the clone's own folder only. The compiler
    # lists what a source includes, so nothing is preprocessed twice. Precompiled headers are only cached when their macros
    # and time stamps may differ. They name files relative to the clone, and no times.
    set(base ${PROJECT_SOURCE_DIR})
    set(overlooked "-isysroot*")
    execute_process(COMMAND ${CCACHE} --version OUTPUT_VARIABLE version)
    if(version MATCHES "version 4\\.[0-7]\\.")
        # It doesn't see that some of these are paths. Whoever adds one that changes the code has to empty the cache.
        string(APPEND overlooked " -Xclang")
        # Nor does it find the clone's folder in the lists of headers if the path contains a space. Other clones would get
        # these lists, and not compile what changes in their own headers. So such a clone shares nothing with them.
        if(base MATCHES " ")
            set(base)
        endif()
    endif()
    set(CMAKE_CXX_COMPILER_LAUNCHER env
        CCACHE_BASEDIR=${base} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime CCACHE_IGNOREOPTIONS=${overlooked}
        ${CCACHE})
    add_compile_options("SHELL:-Xclang -fno-pch-timestamp" -relocatable-pch -isysroot${PROJECT_SOURCE_DIR}
        -ffile-prefix-map=${PROJECT_SOURCE_DIR}=.)
endif()

# Libraries that only this build links needn't hold copies of their objects.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <LINK_FLAGS> <OBJECTS>")

find_program(MOLD mold)
if(MOLD AND NOT CMAKE_CROSSCOMPILING)
    add_link_options(-fuse-ld=mold)
endif()
