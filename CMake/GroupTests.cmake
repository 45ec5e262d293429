# ctest reads this for each `program` of tests whenever it starts, and asks it which tests it has. Up to five of a suite
# share a process, for most take less time than the start of the game. Their group is called after the first one, and all
# are its labels.
#
#     ctest --test-dir build/test -L HomeTest.KnowsReadNewsAgain    runs the group of this test
#     ctest --test-dir build/test -R HomeTest                       runs the whole suite

# ctest forgets how long a test takes whose name contains a space, and begins it late. These have none.
macro(end_group)
    if(group)
        list(GET group 0 first)
        list(JOIN group ":" filter)
        add_test(${first} ${CMAKE_CURRENT_LIST_DIR}/../Scripts/on-own-core ${program} --gtest_filter=${filter})
        set_tests_properties(${first} PROPERTIES LABELS "${group}" TIMEOUT 300 COST ${cost}
            ENVIRONMENT "QT_QPA_PLATFORM=offscreen;QT_QUICK_BACKEND=software")
    endif()
    set(group)
endmacro()

execute_process(COMMAND ${program} --gtest_list_tests --gtest_filter=-*.DISABLED_* TIMEOUT 60
    OUTPUT_VARIABLE output RESULT_VARIABLE result ERROR_QUIET)
# Behind a # stand parameters, with any characters.
string(REGEX REPLACE " *#[^\n]*" "" output "${output}")
string(REGEX MATCHALL "[^\n]+" lines "${output}")
set(group)
set(listed FALSE)
foreach(line ${lines})
    if(line MATCHES "^([A-Za-z0-9_/]+)\\.$")
        end_group()
        set(suite ${CMAKE_MATCH_1})
        set(largest 5)
        # What ctest has measured itself.
        set(cost 0)
        if(suite MATCHES "DoubleTapTest$")
            # Each of its tests takes up to two minutes.
            set(largest 1)
            set(cost 1000)
        elseif(suite STREQUAL "ProgramEndTest")
            # Each tests how the program ends, which it does only once.
            set(largest 1)
        endif()
    elseif(line MATCHES "^  ([A-Za-z0-9_/]+)$")
        set(listed TRUE)
        list(APPEND group ${suite}.${CMAKE_MATCH_1})
        list(LENGTH group size)
        if(size EQUAL largest)
            end_group()
        endif()
    endif()
endforeach()
end_group()

if(NOT result EQUAL 0 OR NOT listed)
    # Shows why, and fails in any case.
    get_filename_component(name ${program} NAME)
    add_test(${name} ${program} --gtest_list_tests)
    set_tests_properties(${name} PROPERTIES PASS_REGULAR_EXPRESSION "${name} must be able to list its tests")
endif()
