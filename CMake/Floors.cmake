# Compiles up to ten sources together. CMake can do that by itself, but writes the clone's folder into what it joins, and the
# compiler's cache would serve no other clone.
function(join_sources name)
    if(NOT CMAKE_UNITY_BUILD)
        return()
    endif()
    get_target_property(sources ${name} SOURCES)
    string(REPLACE "${CMAKE_CURRENT_SOURCE_DIR}/" "" sources "${sources}")
    # Generated sources have absolute paths.
    list(FILTER sources INCLUDE REGEX "^[^/].*\\.cpp$")
    foreach(source ${sources})
        foreach(property SKIP_UNITY_BUILD_INCLUSION COMPILE_OPTIONS COMPILE_DEFINITIONS)
            get_source_file_property(own ${source} ${property})
            if(own)
                list(REMOVE_ITEM sources ${source})
            endif()
        endforeach()
    endforeach()
    set_source_files_properties(${sources} PROPERTIES HEADER_FILE_ONLY ON)
    list(TRANSFORM sources REPLACE ".+" "#include \"\\0\"\n")
    list(LENGTH sources count)
    math(EXPR parts "(${count} + 9) / 10")
    foreach(part RANGE 1 ${parts})
        math(EXPR begin "${count} * (${part} - 1) / ${parts}")
        math(EXPR size "${count} * ${part} / ${parts} - ${begin}")
        list(SUBLIST sources ${begin} ${size} included)
        list(JOIN included "" content)
        set(joined ${CMAKE_CURRENT_BINARY_DIR}/Joined/${name}${part}.cpp)
        file(CONFIGURE OUTPUT ${joined} CONTENT "${content}")
        set_source_files_properties(${joined} PROPERTIES SKIP_UNITY_BUILD_INCLUSION ON SKIP_AUTOMOC ON)
        target_sources(${name} PRIVATE ${joined})
    endforeach()
endfunction()

# A floor is one library. It sees the headers of the floors it links and of no other, so that an
# include that points up does not compile. Headers are included by their path inside the floor.
function(add_floor name)
    cmake_parse_arguments(FLOOR "" "" "LINKS" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
    list(FILTER sources EXCLUDE REGEX "/main\\.cpp$")
    if(NOT TARGET Qt6::DBus)
        list(FILTER sources EXCLUDE REGEX "/Desktop[^/]*$")
    endif()
    add_library(${name} STATIC ${sources})
    target_include_directories(${name} PUBLIC ${CMAKE_CURRENT_SOURCE_DIR})
    target_link_libraries(${name} PUBLIC ${FLOOR_LINKS})
    # After the floor has said which sources have options of their own.
    cmake_language(EVAL CODE "cmake_language(DEFER CALL join_sources ${name})")
endfunction()

# Without this, CMake warns that qmllint may not work. It is of no use here in any case: that of Qt 6.4 takes even
# `anchors` and `font` for unknown, and reports thousands of faults that are none.
set(QT_QML_OUTPUT_DIRECTORY ${CMAKE_BINARY_DIR}/qml)

# A floor whose classes and .qml files are also the QML module Olvex.<name>. Programs that link it, through
# whatever floors, have the module without further ado. The rooms' folders are no part of a template's
# address: qrc:/qt/qml/Olvex/<name>/HomeMenuTemplate.qml. To use the floor's own classes, a template imports
# its module like any other.
function(add_qml_floor name)
    add_floor(${name} ${ARGN})
    file(GLOB_RECURSE templates RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} CONFIGURE_DEPENDS *.qml)
    foreach(template ${templates})
        get_filename_component(file ${template} NAME)
        file(STRINGS ${template} singleton REGEX "^pragma Singleton" LIMIT_COUNT 1)
        set_source_files_properties(${template} PROPERTIES QT_RESOURCE_ALIAS ${file})
        if(singleton)
            set_source_files_properties(${template} PROPERTIES QT_QML_SINGLETON_TYPE TRUE)
        endif()
    endforeach()
    qt_add_qml_module(${name} URI Olvex.${name} VERSION 1.0 RESOURCE_PREFIX /qt/qml
        DEPENDENCIES QtQuick QML_FILES ${templates})
    # The C++ that Qt 6.4 makes of bindings crashes on lists of a template's own inline components.
    set_target_properties(${name} PROPERTIES QT_QMLCACHEGEN_ARGUMENTS --only-bytecode)

    # The generated registration includes every header by its bare name.
    file(GLOB_RECURSE headers CONFIGURE_DEPENDS *.h)
    list(TRANSFORM headers REPLACE "/[^/]+$" "")
    list(REMOVE_DUPLICATES headers)
    string(TOLOWER ${name} lower)
    set_source_files_properties(${CMAKE_CURRENT_BINARY_DIR}/${lower}_qmltyperegistrations.cpp
        PROPERTIES INCLUDE_DIRECTORIES "${headers}")

    set(import ${CMAKE_CURRENT_BINARY_DIR}/Import${name}.cpp)
    file(CONFIGURE OUTPUT ${import}
        CONTENT "#include <QtPlugin>\nQ_IMPORT_PLUGIN(Olvex_${name}Plugin)\n")
    target_sources(${name} INTERFACE $<$<STREQUAL:$<TARGET_PROPERTY:TYPE>,EXECUTABLE>:${import}>)
    target_link_libraries(${name} INTERFACE ${name}plugin)
endfunction()

# What Qt makes of all headers of a large floor is compiled for each room on its own. Otherwise a change of any header
# would cost a minute.
function(divide_by_rooms name)
    set(mocs ${CMAKE_CURRENT_BINARY_DIR}/${name}_autogen/mocs_compilation.cpp)
    string(TOLOWER ${name} lower)
    set(registration ${CMAKE_CURRENT_BINARY_DIR}/${lower}_qmltyperegistrations.cpp)
    set_source_files_properties(${mocs} ${registration} PROPERTIES HEADER_FILE_ONLY TRUE)

    file(GLOB_RECURSE rooms RELATIVE ${CMAKE_CURRENT_SOURCE_DIR} CONFIGURE_DEPENDS *.h)
    list(TRANSFORM rooms REPLACE "/.*" "")
    list(REMOVE_DUPLICATES rooms)
    list(TRANSFORM rooms REPLACE "(.+)" "${CMAKE_CURRENT_BINARY_DIR}/Rooms/\\1.cpp" OUTPUT_VARIABLE parts)
    get_target_property(metatypes ${name} INTERFACE_QT_META_TYPES_BUILD_FILE)
    set(divide ${PROJECT_SOURCE_DIR}/CMake/divide-by-rooms.py)
    set(whole ${CMAKE_CURRENT_BINARY_DIR}/Rooms.cpp)
    add_custom_command(OUTPUT ${whole} ${parts} VERBATIM
        COMMAND python3 ${divide} ${CMAKE_CURRENT_SOURCE_DIR} ${mocs} ${metatypes} ${registration} ${whole} ${parts}
        DEPENDS ${divide} ${mocs} ${metatypes} ${registration})
    target_sources(${name} PRIVATE ${whole} ${parts})
    # Tests needn't debug them.
    set_source_files_properties(${whole} ${parts} PROPERTIES SKIP_UNITY_BUILD_INCLUSION ON SKIP_AUTOMOC ON
        COMPILE_OPTIONS "$<$<NOT:$<CONFIG:Debug>>:-O1;-g1>")
endfunction()

# System headers that nearly every source of the upper floors comes by, and that take seconds to read.
function(precompile_common_headers name)
    target_precompile_headers(${name} PRIVATE <QObject> <QString> <QTimer> <QVariant> <chrono> <deque> <functional>
        <future> <map> <memory> <set> <stop_token> <vector>
        <boost/describe.hpp> <boost/multiprecision/cpp_dec_float.hpp> ${ARGN})
endfunction()

# The tests of one floor: a folder of sources, one program.
function(add_floor_tests name)
    cmake_parse_arguments(FLOOR "" "" "LINKS" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS *.cpp *.h)
    add_executable(${name} ${sources})
    target_include_directories(${name} PRIVATE ${CMAKE_CURRENT_SOURCE_DIR} ${PROJECT_SOURCE_DIR}/Tests/Support)
    target_link_libraries(${name} PRIVATE ${FLOOR_LINKS} GTest::gmock)
    cmake_language(EVAL CODE "cmake_language(DEFER CALL join_sources ${name})")
    target_precompile_headers(${name} REUSE_FROM TestHeaders)
    set(groups ${CMAKE_CURRENT_BINARY_DIR}/${name}Groups.cmake)
    file(GENERATE OUTPUT ${groups}
        CONTENT "set(program \"$<TARGET_FILE:${name}>\")\ninclude(\"${PROJECT_SOURCE_DIR}/CMake/GroupTests.cmake\")\n")
    set_property(DIRECTORY APPEND PROPERTY TEST_INCLUDE_FILES ${groups})
endfunction()
