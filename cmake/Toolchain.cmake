# Language level, warnings, sanitizers and the tools that make builds fast.
set(CMAKE_CXX_STANDARD 20)
set(CMAKE_CXX_STANDARD_REQUIRED ON)
set(CMAKE_CXX_EXTENSIONS OFF)
set(CMAKE_EXPORT_COMPILE_COMMANDS ON)

add_compile_options(-Wall -Wextra -Wpedantic -Wshadow -Wnon-virtual-dtor -Woverloaded-virtual)
# Initialisers may leave fields out: these keep their default.
add_compile_options(-Wno-missing-field-initializers)
# Without this, a mistake within the macros that describe records gives hundreds of lines of errors.
add_compile_options("$<$<CXX_COMPILER_ID:GNU>:-ftrack-macro-expansion=0>")
# In optimised code, GCC 12 gives these warnings for copies of texts and small vectors that are right.
add_compile_options("$<$<CXX_COMPILER_ID:GNU>:-Wno-restrict;-Wno-stringop-overread>")

find_program(CCACHE ccache)
if(CCACHE)
    # The compiled files don't contain the path of this clone, so the cache can give them to other clones, too.
    add_compile_options(-ffile-prefix-map=${PROJECT_SOURCE_DIR}=.)
    set(CMAKE_CXX_COMPILER_LAUNCHER
        ${CMAKE_COMMAND} -E env CCACHE_BASEDIR=${PROJECT_SOURCE_DIR} CCACHE_NOHASHDIR=1 ${CCACHE})
endif()
find_program(MOLD mold)
if(MOLD)
    add_link_options(-fuse-ld=mold)
endif()

if(DRIFTPEAK_SANITIZE)
    # Warnings are only errors in this build: with full optimisation, compilers also warn of what isn't there.
    add_compile_options(-Werror)
    # -Og keeps the sanitized tests quick; -g1 keeps stack traces with lines at a fraction of the size.
    add_compile_options(-fsanitize=address,undefined -fno-sanitize-recover=all -fno-omit-frame-pointer -Og -g1)
    add_link_options(-fsanitize=address,undefined)
endif()
if(DRIFTPEAK_FUZZ)
    add_compile_options(-fsanitize=fuzzer-no-link,address,undefined -fno-sanitize-recover=all -O1 -g1)
    add_link_options(-fsanitize=address,undefined)
endif()
