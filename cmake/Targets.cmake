# CMake runs Qt's moc again when a file changes that it has read, but not for a new file: this does.
function(read_new_files target)
    get_target_property(sources ${target} SOURCES)
    if(NOT sources STREQUAL "${sources_of_${target}}")
        file(REMOVE ${CMAKE_CURRENT_BINARY_DIR}/${target}_autogen/timestamp)
        set(sources_of_${target} "${sources}" CACHE INTERNAL "")
    endif()
endfunction()

# Makes headers of the target's forms. With CMake's own AUTOUIC, the build after a change to a form would still compile
# the old one.
function(read_forms target)
    get_target_property(forms ${target} SOURCES)
    list(FILTER forms INCLUDE REGEX "\\.ui$")
    # AUTOMOC lets the target include what lies here.
    set(folder ${CMAKE_CURRENT_BINARY_DIR}/${target}_autogen/include)
    file(GLOB gone ${folder}/ui_*.h)
    foreach(form IN LISTS forms)
        get_filename_component(form_name ${form} NAME_WE)
        set(header ${folder}/ui_${form_name}.h)
        add_custom_command(OUTPUT ${header} COMMAND Qt5::uic -o ${header} ${form} DEPENDS ${form} VERBATIM)
        target_sources(${target} PRIVATE ${header})
        list(REMOVE_ITEM gone ${header})
    endforeach()
    # Nothing is built with a form that is no longer there.
    if(gone)
        file(REMOVE ${gone})
    endif()
endfunction()

# A library from every source under the given folders. New files are picked up by the next build.
function(library_from_folders name type)
    set(sources)
    foreach(folder IN LISTS ARGN)
        file(GLOB_RECURSE found CONFIGURE_DEPENDS ${folder}/*.cpp ${folder}/*.h ${folder}/*.ui ${folder}/*.qrc)
        list(APPEND sources ${found})
    endforeach()
    add_library(${name} ${type} ${sources})
    read_new_files(${name})
    read_forms(${name})
endfunction()

# Builds the sources of a folder at a time, in half the time, since they read the same headers only once. What such
# sources keep to themselves needs names of its own.
function(build_together target)
    get_target_property(sources ${target} SOURCES)
    foreach(source IN LISTS sources)
        get_filename_component(folder ${source} DIRECTORY)
        string(MAKE_C_IDENTIFIER ${folder} group)
        set_source_files_properties(${source} PROPERTIES UNITY_GROUP ${group})
    endforeach()
    set_target_properties(${target} PROPERTIES UNITY_BUILD ON UNITY_BUILD_MODE GROUP)
endfunction()

# Lets the target and its users include the files of a folder below src/ by their place there, and none beside it.
function(include_as target folder)
    set(root ${CMAKE_BINARY_DIR}/include/${target})
    get_filename_component(parent ${root}/${folder} DIRECTORY)
    file(MAKE_DIRECTORY ${parent})
    file(CREATE_LINK ${CMAKE_SOURCE_DIR}/src/${folder} ${root}/${folder} SYMBOLIC)
    target_include_directories(${target} PUBLIC ${root})
endfunction()

# Each folder below this one that has a CMakeLists.txt of its own.
function(add_subdirectories parent)
    file(GLOB lists CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/${parent}/*/CMakeLists.txt)
    foreach(list IN LISTS lists)
        get_filename_component(folder ${list} DIRECTORY)
        add_subdirectory(${folder})
    endforeach()
endfunction()

# One test program from the sources of the calling folder: panel_test(name [PARTS count] LIBRARIES...).
# It runs without a display; tests/main.cpp holds the Qt application that widgets need.
# Tests that take long, since they play in real time, run in several parts side by side.
function(panel_test name)
    cmake_parse_arguments(PARSE_ARGV 1 test "" PARTS "")
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp ${CMAKE_CURRENT_SOURCE_DIR}/*.h)
    add_executable(test_${name} ${sources} ${CMAKE_SOURCE_DIR}/tests/main.cpp)
    target_include_directories(test_${name} PRIVATE ${CMAKE_SOURCE_DIR} ${CMAKE_SOURCE_DIR}/tests)
    read_new_files(test_${name})
    # The product is tested as it is released; optimising the tests themselves would take a third of their build.
    target_compile_options(test_${name} PRIVATE -O0)
    target_link_libraries(test_${name} PRIVATE ${test_UNPARSED_ARGUMENTS} GTest::gmock Qt5::Widgets Qt5::Test)

    set(environment QT_QPA_PLATFORM=offscreen
        "LSAN_OPTIONS=suppressions=\"${CMAKE_SOURCE_DIR}/tests/leaks.supp\":print_suppressions=0")
    if(NOT test_PARTS)
        add_panel_test(${name} ${name} "${environment}")
        return()
    endif()
    foreach(part RANGE 1 ${test_PARTS})
        math(EXPR index "${part} - 1")
        add_panel_test(${name}_${part} ${name}
            "${environment};GTEST_TOTAL_SHARDS=${test_PARTS};GTEST_SHARD_INDEX=${index}")
        # Begins before the short ones.
        set_tests_properties(${name}_${part} PROPERTIES COST 100)
    endforeach()
endfunction()

function(add_panel_test test program environment)
    add_test(NAME ${test} COMMAND test_${program} WORKING_DIRECTORY ${CMAKE_BINARY_DIR})
    # What is found after the last test doesn't always reach the exit code.
    set_tests_properties(${test} PROPERTIES
        TIMEOUT 900 FAIL_REGULAR_EXPRESSION "ERROR: AddressSanitizer" ENVIRONMENT "${environment}")
endfunction()

function(panel_benchmark name)
    file(GLOB sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp ${CMAKE_CURRENT_SOURCE_DIR}/*.h)
    add_executable(bench_${name} ${sources})
    target_include_directories(bench_${name} PRIVATE ${CMAKE_SOURCE_DIR})
    target_link_libraries(bench_${name} PRIVATE ${ARGN} benchmark::benchmark)
endfunction()
