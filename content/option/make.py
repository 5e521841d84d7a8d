#!/usr/bin/python3
import sys

sys.path.insert(0, '../builder')
from screen import make

make(__file__, {
    '*/Inquiry/*': 'image/ui/inquiry',
    '*/ModelChange/*': 'image/ui/model_change',
    '*/Setting/*': 'image/ui/setting',
    '*/StoryChange/*': 'image/ui/story_change',
    '*/UserData/*': 'image/ui/user_data',
    '*': 'image/ui/option',
})
