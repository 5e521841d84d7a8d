# Compiled objects are shared between clones and build folders. Without these three settings
# a fresh clone finds next to nothing in the cache.
find_program(CCACHE ccache)
if(CCACHE)
    set(ccache_call ${CMAKE_COMMAND} -E env
        CCACHE_SLOPPINESS=pch_defines,time_macros
        CCACHE_BASEDIR=${CMAKE_SOURCE_DIR}
        CCACHE_NOHASHDIR=1
        ${CCACHE})
    set(CMAKE_C_COMPILER_LAUNCHER ${ccache_call})
    set(CMAKE_CXX_COMPILER_LAUNCHER ${ccache_call})
endif()
