# One static library per layer of the house. A layer takes every source below its folder, so that a new
# file needs no line here; it links only the layers below it, so that an include in the wrong direction
# fails to link.
function(add_layer name)
    cmake_parse_arguments(LAYER "" "" "FOLDERS;USES;LIBRARIES" ${ARGN})
    set(patterns ${LAYER_FOLDERS})
    list(TRANSFORM patterns APPEND "/*.cpp")
    file(GLOB_RECURSE sources CONFIGURE_DEPENDS ${patterns})
    if(NOT sources)
        return()
    endif()
    add_library(${name} STATIC ${sources})
    target_include_directories(${name} PUBLIC ${PROJECT_SOURCE_DIR}/src)
    target_link_libraries(${name} PUBLIC ${LAYER_USES} ${LAYER_LIBRARIES})
endfunction()
