# A new member of an enumeration is named wherever it needs a decision.
add_compile_options(-Wall -Wextra -Werror=switch -fno-omit-frame-pointer)
# Sources that are compiled together look like one that includes others with types of their own.
add_compile_options($<$<BOOL:$<TARGET_PROPERTY:UNITY_BUILD>>:-Wno-subobject-linkage>)

if(SANITIZE)
    # A report tells functions and lines. All that a debugger shows besides would double the build's size. Guards round
    # global data would lie round each place of which the other sanitizer may tell: programs would be twice as large, and
    # each test would begin a second later. What we play on reads numbers at any address. Calls such as `std::move` become
    # casts, since they are a good part of what there is to compile.
    add_compile_options(-fsanitize=address,undefined -fno-sanitize=alignment -fno-sanitize-recover=undefined
        --param=asan-globals=0 -g1 -ffold-simple-inlines)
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
    # and time stamps may differ.
    set(CMAKE_CXX_COMPILER_LAUNCHER env
        CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 CCACHE_DEPEND=1
        CCACHE_SLOPPINESS=pch_defines,time_macros,include_file_mtime,include_file_ctime ${CCACHE})
    add_compile_options(-fpch-preprocess -ffile-prefix-map=${PROJECT_SOURCE_DIR}=.)
endif()

# Libraries that only this build links needn't hold copies of their objects.
set(CMAKE_CXX_ARCHIVE_CREATE "<CMAKE_AR> qcT <TARGET> <LINK_FLAGS> <OBJECTS>")
set(CMAKE_CXX_ARCHIVE_APPEND "<CMAKE_AR> qT <TARGET> <LINK_FLAGS> <OBJECTS>")

find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()
