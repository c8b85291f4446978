namespace Tumblebox.Workshop;

/// <summary>The levels that were made by hand: the way in, with a new idea every few levels, and some milestones later on.</summary>
static class HandmadeLevels
{
    public static IReadOnlyDictionary<int, LevelPlan> all { get; } = new Dictionary<int, LevelPlan>
    {
        // The first one is laid out by the game itself; this is what it looks like when it is played again.
        [1] = new("apple | banana | orange", "pea, nut, shark, number9, textI, grape, violin, textW, candy, lipstick, panda") { toys = 14, leisure = 72 },

        // Calm: what is asked for looks like nothing else.
        [2] = new("apple 3 | banana 3 | grape 3", "traffic, nursery") { toys = 60, leisure = 4, assist = 40 },
        [3] = new("duck 3 | pig 3 | cat 2, frog 2", "repairs, desk") { toys = 64, leisure = 3.6f, assist = 35 },
        [4] = new("toast 3 | friedEgg 3, mug 2 | croissant 4", "breakfast, tailor, traffic") { toys = 72, leisure = 3.2f, assist = 30 },

        // One family only: fruit among fruit.
        [5] = new("pear 3, lemon 2 | kiwi 4 | orange 3, coconut 2", "fruit") { toys = 78, leisure = 2, assist = 10, badge = Level.Badge.HARD },

        // Letters.
        [6] = new("textT, textO, textY | textB, textO, textX | textF, textU, textN", "letters, teddy*3, balloon*3") { toys = 70, leisure = 3, assist = 30 },

        // Many of a few kinds: one reaches in with both hands.
        [7] = new("duck 8 | frog 8 | pig 8", "cow, chick, sheep, panda, elephant, penguin") { toys = 100, leisure = 2.6f, assist = 20 },
        [8] = new("gift 3, balloon 3 | candle 5 | birthdayCake 2, cupcake 3", "birthday, concert, sky") { toys = 84, leisure = 2.8f, assist = 25 },

        // Small things under big ones.
        [9] = new("paperclip 3 | jellyBean 3, button 2 | whistle 4",
            "panda*3, piano*3, grape*2, orange*2, topHat*3, football*2, crown*2, elephant*3, snail*2, witchHat*2") { toys = 90, leisure = 2.4f },

        // One colour only.
        [10] = new("lemon 3, star 3 | cheese 3, bell 3 | duck 4", "#yellow") { toys = 96, leisure = 1.7f, assist = 5, badge = Level.Badge.HARD },
        [11] = new("lion 3 | elephant 3, giraffe 3 | parrot 3, turtle 2", "safari, sky, sundae") { toys = 90, leisure = 2.6f, assist = 20 },

        // A board in two halves: the cook's and the carpenter's.
        [12] = new("carrot 4 @1 | hammer 4 @2 | onion 3 @1, saw 3 @2", "soup @1, vegetables @1, repairs @2, tools @2") { toys = 92, leisure = 2.5f, assist = 20, shape = "halves" },
        [13] = new("number3 3 | number2 2 | number1, rocket 3", "numbers, spaceTrip, letters") { toys = 96, leisure = 2.4f, assist = 15 },

        // Next to no time, but next to no heap either.
        [14] = new("sun 2 | moon 2 | star 3", "snow, sky") { toys = 48, leisure = 1.3f, assist = 20 },
        [15] = new("screwdriver 4 | toothbrush 3, pencil 3 | spoon 3, paintbrush 3", "sticks, tools") { toys = 112, leisure = 1.7f, assist = 5, badge = Level.Badge.HARD },
        [16] = new("watermelon 4 | burger 3, soda 3 | ladybug 5", "picnic, garden, beach") { toys = 104, leisure = 2.4f, assist = 15 },
        [17] = new("donut 10 | candy 10 | macaron 10", "lollipop, gummyBear, iceCream, cookie, popsicle, pudding") { toys = 140, leisure = 2, assist = 10 },

        // The sea below, the sky above.
        [18] = new("fish 4 @1 | cloud 4 @2 | crab 3 @1, kite 3 @2", "sea @1, harbour @1, sky @2, balloon @2, bee @2") { toys = 104, leisure = 2.2f, assist = 15, shape = "rows" },
        [19] = new("eightBall 3, moon 3 | planet 4 | tennisBall 4, beachBall 2", "balls") { toys = 110, leisure = 2, assist = 10 },
        [20] = new("panda 3, cow 3 | penguin 4, football 3 | piano 3, eightBall 3", "#white, #black, #grey, faces") { toys = 130, leisure = 1.3f, badge = Level.Badge.EXTREME },
        [21] = new("snowflake 4 | mitten 3, sock 3 | penguin 5", "snow, breakfast, livingRoom") { toys = 108, leisure = 2.4f, assist = 20 },

        // A room for each: children, cook, musician, gardener.
        [22] = new("teddy 3 @1, toast 3 @2 | drum 4 @3 | tulip 3 @4, robot 2 @1", "nursery @1, breakfast @2, concert @3, garden @4")
            { toys = 116, leisure = 2.1f, assist = 15, shape = "quarters" },
        [23] = new("textR, textO, textB | textO, textT | robot 6", "letters, laboratory, spaceTrip") { toys = 116, leisure = 2.2f, assist = 10 },
        [24] = new("diamondRing 2, gem 2 | drop 4 | button 3, pea 3", "birthdayCake*3, castle*3, volcano*3, crown*3, whale*3, sofa*2, umbrella*3, plane*3, beachBall*2, basketball*2")
            { toys = 124, leisure = 2 },
        [25] = new("apple 4, strawberry 3 | ladybug 4, crab 3 | car 4, telephone 2", "#red, fireTruck, radish, lipstick, boxingGlove") { toys = 130, leisure = 1.5f, assist = 5, badge = Level.Badge.HARD },

        [50] = new("number5 5 | number0 5 | birthdayCake 3, candle 5, trophy 3", "numbers, birthday, sportsDay, letters") { toys = 170, leisure = 1.5f, assist = 25, badge = Level.Badge.HARD },
        [75] = new("snake 3, banana 4 | chili 4, sock 3, corn 2 | cucumber 4, caterpillar 4", "curves, vegetables") { toys = 180, leisure = 1.45f, assist = 30, badge = Level.Badge.HARD },
        [100] = new("number1 2, number0 4 | gift 6, balloon 5 | medal 4, trophy 4, crown 3", "numbers, birthday, knights, #yellow") { toys = 210, leisure = 1.35f, assist = 35, badge = Level.Badge.EXTREME },
        [125] = new("owl 4, ghost 4 | witchHat 5, spider 4 | cat 4, potion 4, moon 3", "magic, midnight, #purple, #black, hats") { toys = 210, leisure = 1.7f, assist = 40, badge = Level.Badge.HARD },
        [150] = new("textT 2, textU 2, textM 2 | textB 3, textL 3, textE 3 | textB 3, textO 3, textX 3", "letters, numbers, playthings, boxes") { toys = 230, leisure = 1.8f, assist = 50, badge = Level.Badge.EXTREME },
    };
}
