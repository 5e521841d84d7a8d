# Adds a folder when it has its own CMakeLists.txt.
function(zelkora_room folder)
    if(EXISTS ${CMAKE_SOURCE_DIR}/${folder}/CMakeLists.txt)
        add_subdirectory(${CMAKE_SOURCE_DIR}/${folder})
    endif()
endfunction()

function(zelkora_own_code target)
    target_compile_options(${target} PRIVATE -Wall -Wextra -Werror -Wno-unused-parameter)
    target_include_directories(${target} PUBLIC ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})
endfunction()

# zelkora_library(data DEPS engine PkgConfig::SQLITE): a static library of all sources in the folder.
function(zelkora_library name)
    cmake_parse_arguments(lib "" "" "DEPS" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp)
    if(NOT sources) # nothing but headers so far
        add_library(${name} INTERFACE)
        target_include_directories(${name} INTERFACE ${CMAKE_SOURCE_DIR}/src ${CMAKE_SOURCE_DIR})
        target_link_libraries(${name} INTERFACE ${lib_DEPS})
        return()
    endif()
    add_library(${name} STATIC ${sources})
    zelkora_own_code(${name})
    target_link_libraries(${name} PUBLIC ${lib_DEPS})
endfunction()

# zelkora_test(data DEPS data): one program of all test cases in the folder, run by ctest as "data".
function(zelkora_test name)
    cmake_parse_arguments(test "" "" "DEPS" ${ARGN})
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${CMAKE_CURRENT_SOURCE_DIR}/*.cpp)
    add_executable(test-${name} ${sources} ${CMAKE_SOURCE_DIR}/tests/main.cpp)
    zelkora_own_code(test-${name})
    target_link_libraries(test-${name} PRIVATE ${test_DEPS})
    add_test(NAME ${name} COMMAND test-${name} WORKING_DIRECTORY ${CMAKE_SOURCE_DIR})
    set_tests_properties(${name} PROPERTIES TIMEOUT 600)
endfunction()
