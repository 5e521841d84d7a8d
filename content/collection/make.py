#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {
    '*/CollectionVisitor*': 'image/ui/collection_visitor',
    '*/Zukan*': 'image/ui/collection_visitor',
    '*/FanBonusList.xml': 'image/ui/collection_visitor',
    '*/PokkLetter.xml': 'image/ui/collection_visitor',
    '*': 'image/ui/collection',
})
