"""The bands that play the scores.

A part is (instrument, level, pan, ...): bass and comp end with the patterns of their bars, which take turns,
comp also with the pitch their chords lie around. Patterns: "c" the whole chord, digits its notes from
below, "r" root, "5" fifth, "8" octave; "x" and "o" strong and soft beats. The parts named with "-" play
where a score asks for few instruments, "pad" and "second" where it asks for all.
"""

HIGH = ('musicbox', 'celesta')  # sound an octave higher than they are written

BANDS = {
    'caravan': {  # wooden wheels, an accordion and a guitar
        'lead': ('accordion', .30, .1), 'second': ('flute', .13, -.4), 'lead-': 'ocarina',
        'comp': (('guitar', .20, -.35, '0.c.0.c.', 57),), 'comp-': (('guitar', .22, -.2, '01213121', 57),),
        'pad': (('strings', .07, .3, 'c-------', 62),),
        'bass': (('bass', .34, 0, 'r...5...'),), 'bass-': (('bass', .30, 0, 'r-------'),),
        'drums': (('kick', .40, 0, 'x...x...'), ('shaker', .32, .4, 'oxoxoxox'), ('tambourine', .20, -.4, '..x...x.')),
    },
    'road': {  # the journey itself, easy to live with for hours
        'lead': ('flute', .26, .1), 'second': ('fiddle', .12, -.35), 'lead-': 'ocarina',
        'comp': (('guitar', .20, -.3, '0.2.1.2. 0.213.2. 0.2.1.2. 0.21312.', 57),),
        'comp-': (('guitar', .22, -.2, '01213121 01213141', 57),),
        'pad': (('strings', .08, .3, 'c-------', 62), ('guitar', .10, .4, '..c...c. ..c...cc', 62)),
        'bass': (('bass', .40, 0, 'r...5... r...5.8. r...5... r..r5.5.'),), 'bass-': (('bass', .28, 0, 'r-------'),),
        'drums': (('kick', .34, 0, 'x.....x. x...x...'), ('brush', .15, -.2, '..x...x. ..x...x. ..x...x. ..x..xx.'),
                  ('shaker', .18, .4, 'oxo.oxo. oxo.oxox')),
    },
    'waltz': {  # a turning dance in three
        'lead': ('fiddle', .24, .1), 'second': ('clarinet', .14, -.4), 'lead-': 'musicbox',
        'comp': (('guitar', .20, -.3, '..c.c.', 59), ('harp', .10, .4, '012345', 57)),
        'comp-': (('harp', .22, -.2, '012321', 57),),
        'pad': (('strings', .10, .3, 'c-----', 62),),
        'bass': (('bass', .42, 0, 'r.....'),),
        'drums': (('brush', .20, .3, '..x.x.'), ('triangle', .14, -.5, 'x.....')), 'room': 2.0,
    },
    'parlour': {  # a piano by the window
        'lead': ('piano', .34, .08), 'second': ('flute', .10, -.3),
        'comp': (('piano', .18, -.12, '01213121', 55),), 'pad': (('strings', .11, .2, 'c-------', 60),),
        'bass': (('piano', .24, -.1, 'r-------'),), 'room': 2.2, 'echo': .35,
    },
    'parlour3': {
        'lead': ('piano', .34, .08), 'second': ('flute', .10, -.3),
        'comp': (('piano', .18, -.12, '012321', 55),), 'pad': (('strings', .11, .2, 'c-----', 60),),
        'bass': (('piano', .24, -.1, 'r-----'),), 'room': 2.2, 'echo': .35,
    },
    'mischief': {  # plucked strings on tiptoe
        'lead': ('clarinet', .26, .15), 'second': ('pizzicato', .26, -.3),
        'comp': (('pizzicato', .26, -.3, '..c...c.', 60),), 'pad': (('marimba', .14, .4, '0.1.2.1.', 72),),
        'bass': (('pizzicato', .46, 0, 'r...5...'),),
        'drums': (('woodblock', .26, .4, 'x..x..x.'), ('tick', .20, -.4, 'x.x.x.x.')),
    },
    'rush': {  # off in a hurry
        'lead': ('fiddle', .24, .1), 'second': ('accordion', .14, -.4),
        'comp': (('guitar', .22, -.35, '.c.c.c.c', 60),), 'pad': (('horn', .07, .3, 'c---c---', 58),),
        'bass': (('bass', .30, 0, 'r.5.r.5.'),),
        'drums': (('kick', .42, 0, 'x...x...'), ('snare', .36, .1, '..x...x.'), ('shaker', .32, .4, 'xoxoxoxoxoxoxoxo')),
    },
    'market': {  # small bells and a bouncing bass
        'lead': ('marimba', .46, .1), 'second': ('celesta', .16, -.3), 'lead-': 'clarinet',
        'comp': (('guitar', .19, -.35, '.c.c.c.c', 60), ('celesta', .07, .4, '0123', 72)),
        'comp-': (('pizzicato', .24, -.3, '.c.c.c.c', 60),),
        'bass': (('bass', .34, 0, 'r..r5.5.'),),
        'drums': (('kick', .36, 0, 'x...x...'), ('clap', .24, .2, '..x...x.'), ('shaker', .28, .4, 'xoxoxoxo')),
    },
    'romance': {  # strings that hardly dare
        'lead': ('flute', .21, .1), 'second': ('fiddle', .14, -.3), 'lead-': 'piano',
        'comp': (('harp', .22, -.3, '01234321', 55), ('piano', .08, .2, 'c...c...', 62)),
        'comp-': (('piano', .18, -.1, '01213121', 57),),
        'pad': (('strings', .14, .2, 'c-------', 60),), 'bass': (('bass', .34, 0, 'r---5---'),),
        'room': 2.4, 'echo': .4,
    },
    'heart': {  # everybody, from the heart
        'lead': ('fiddle', .26, .1), 'second': ('horn', .12, -.3), 'lead-': 'piano',
        'comp': (('piano', .17, -.2, '01213121', 57), ('strings', .10, .3, 'c-------', 62)),
        'comp-': (('piano', .17, -.2, '0-1-2-1-', 57),),
        'pad': (('choir', .10, 0, 'c-------', 65),), 'bass': (('bass', .40, 0, 'r---r-5-'),),
        'drums': (('brush', .26, .2, '..x...x.'), ('kick', .32, 0, 'x.....x.'), ('triangle', .10, -.5, 'x.......')),
        'room': 2.4, 'echo': .4,
    },
    'clockwork': {  # wheels, springs and a small hammer
        'lead': ('musicbox', .30, .05), 'second': ('celesta', .16, -.3),
        'comp': (('pizzicato', .20, -.3, '0.1.2.1.', 62), ('celesta', .06, .4, '4.3.4.5.', 72)),
        'pad': (('clarinet', .07, .3, 'c-------', 60),), 'bass': (('pizzicato', .42, 0, 'r...5...'),),
        'drums': (('tick', .44, .5, 'x...x...'), ('tick', .24, -.5, '..x...x.'), ('woodblock', .14, .2, '......x.')),
    },
    'shanty': {  # six to the bar, feet on planks
        'lead': ('accordion', .30, .1), 'second': ('fiddle', .15, -.4), 'lead-': 'ocarina',
        'comp': (('guitar', .20, -.35, '..c..c', 59),), 'pad': (('horn', .06, .3, 'c-----', 57),),
        'bass': (('bass', .44, 0, 'r..5..'),),
        'drums': (('drum', .44, 0, 'x..x..'), ('shaker', .30, .4, 'xooxoo'), ('clap', .16, -.2, '...x..')),
    },
    'sand': {  # strings struck by little hammers, drums of clay
        'lead': ('dulcimer', .28, .1), 'second': ('ocarina', .11, -.4), 'lead-': 'ocarina',
        'comp': (('harp', .18, -.35, '0.1.2.1.', 55),), 'pad': (('strings', .10, .3, 'c-------', 57),),
        'bass': (('bass', .30, 0, 'r..r..5.'),),
        'drums': (('conga', .40, -.2, 'x..x..o.x.o.x.o.'), ('tambourine', .18, .4, '..x...x.')), 'room': 2.0,
    },
    'snow': {  # bells in cold air
        'lead': ('celesta', .34, .05), 'second': ('flute', .10, -.3),
        'comp': (('harp', .18, -.3, '01234321', 60), ('bell', .035, .5, '4.......', 72)),
        'pad': (('choir', .10, .2, 'c-------', 62),), 'bass': (('bass', .32, 0, 'r-------'),),
        'drums': (('tambourine', .10, .4, 'x.x.x.x.'), ('triangle', .10, -.5, 'x.......')), 'room': 2.8, 'echo': .5,
    },
    'night': {  # few lights, a long echo
        'lead': ('musicbox', .26, 0), 'second': ('ocarina', .10, -.3),
        'comp': (('harp', .18, -.3, '0.1.2.3.', 57),), 'pad': (('strings', .11, .2, 'c-------', 60),),
        'bass': (('bass', .28, 0, 'r-------'),), 'room': 3.0, 'echo': .55,
    },
    'lullaby': {
        'lead': ('musicbox', .28, 0), 'second': ('flute', .10, -.3),
        'comp': (('harp', .18, -.25, '012321', 57),), 'pad': (('choir', .08, .2, 'c-----', 62),),
        'bass': (('bass', .26, 0, 'r-----'),), 'room': 2.8, 'echo': .5,
    },
    'tea': {  # brushes and a walking bass
        'lead': ('clarinet', .26, .1), 'second': ('flute', .10, -.3),
        'comp': (('piano', .14, -.25, '..c...c.', 60),), 'pad': (('guitar', .10, .35, 'c...c...', 59),),
        'bass': (('bass', .42, 0, 'r.5.8.5.'),),
        'drums': (('brush', .32, .25, 'o.x.o.x.'), ('tick', .12, -.3, 'x..xx..x')),
    },
    'shadow': {  # something moves behind the curtain
        'lead': ('clarinet', .24, .1), 'second': ('fiddle', .12, -.3),
        'comp': (('pizzicato', .20, -.3, '0.2.1.2.', 55),), 'pad': (('strings', .14, .2, 'c-------', 52),),
        'bass': (('bass', .40, 0, 'r-----r-'),), 'drums': (('drum', .24, 0, 'x.....o.'), ('tick', .16, .5, '..x...x.')),
        'room': 2.6, 'echo': .45,
    },
    'storm': {
        'lead': ('horn', .24, .05), 'second': ('fiddle', .16, -.3),
        'comp': (('strings', .13, -.2, 'c.cc.cc.', 57), ('pizzicato', .18, .3, '0121012101210121', 60)),
        'bass': (('bass', .30, 0, 'r.rr.rr.'),),
        'drums': (('drum', .48, 0, 'x..x..x.'), ('snare', .28, .1, '..x...xo'), ('cymbal', .20, .3, 'x.......')),
        'room': 2.2,
    },
    'ballroom': {
        'lead': ('fiddle', .26, .1), 'second': ('flute', .13, -.3), 'lead-': 'clarinet',
        'comp': (('strings', .14, -.25, '..c.c.', 62), ('harp', .14, .35, '012345', 57)),
        'pad': (('horn', .06, .2, 'c-----', 57),), 'bass': (('bass', .46, 0, 'r.....'),),
        'drums': (('triangle', .14, -.5, 'x.....'), ('brush', .16, .3, '..x.x.')), 'room': 2.4, 'echo': .4,
    },
}
