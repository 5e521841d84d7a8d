#!/bin/sh
# ccache.sh SOURCE_FOLDER CCACHE COMPILER...: compiled objects are shared between clones and build
# folders. Without these three settings a fresh clone finds next to nothing in the cache.
export CCACHE_BASEDIR="$1" CCACHE_NOHASHDIR=1 CCACHE_SLOPPINESS=pch_defines,time_macros
# Otherwise it reads the precompiled header, 100 MB, again for every file.
export CCACHE_INODECACHE=1
shift
# For a precompiled header, ccache would take the old one for a part of the new one, and hand it out again. And it would
# hand out one whose sources differ in comments: the compiler then reads those headers twice.
for word; do
    case $word in *.gch) rm -f -- "$word"; export CCACHE_DEPEND=1 ;; esac
done
exec "$@"
