/*
 * Holds finished plans by level number, as data only; the numbers between them are left to
 * Composer. The texts are written as Draft.ToPlan writes them: a bar parts the waves, a comma the
 * entries of a wave, and a number says how many, so "duck 3, pig 3 | cat 2, frog 2" is two waves
 * with ten toys in all. Composer reads these plans like its own when it compares neighbours or
 * remembers what was there, so ids and containers must be spelled as it expects.
 */
namespace Tumblebox.Workshop;

/// <summary>The levels that were made by hand: the way in, with a new idea every few levels, and the milestones later on, where what was learnt meets.</summary>
static class HandmadeLevels
{
    public static IReadOnlyDictionary<int, LevelPlan> all { get; } = new Dictionary<int, LevelPlan>
    {
        // The first one is laid out by the game itself; this is what it looks like when it is played again. Nobody loses it.
        [1] = new("apple | banana | orange", "pea, nut, shark, number9, textI, grape, violin, textW, candy, lipstick, panda") { toys = 14 },

        // Calm: what is asked for looks like nothing else.
        [2] = new("apple 3 | banana 3 | grape 3", "traffic, nursery") { toys = 60, assist = 40 },
        [3] = new("duck 3, pig 3 | cat 2, frog 2", "repairs, desk") { toys = 64, assist = 35 },
        [4] = new("toast 3 | friedEgg 3, mug 2 | croissant 4", "breakfast, tailor, traffic") { toys = 72, assist = 30 },

        // One family only: fruit among fruit.
        [5] = new("pear 3, lemon 2 | kiwi 4 | orange 3, coconut 2", "fruit") { toys = 105, badge = Level.Badge.HARD },

        // Letters.
        [6] = new("textT, textO, textY | textB, textO, textX | textF, textU, textN", "letters, teddy*3, balloon*3") { toys = 64, assist = 35 },

        // Many of a few kinds: one reaches in with both hands.
        [7] = new("duck 6, frog 6, pig 6", "cow, chick, sheep, panda, elephant, penguin") { toys = 90, assist = 20 },
        [8] = new("gift 3, balloon 3 | candle 5 | birthdayCake 2, cupcake 3", "birthday, concert, sky") { toys = 84, assist = 25 },

        // Small things under big ones.
        [9] = new("paperclip 3 | jellyBean 3, button 2 | whistle 4",
            "panda*3, piano*3, grape*2, orange*2, topHat*3, football*2, trophy*2, elephant*3, snail*2, umbrella*2") { toys = 84, assist = 15 },

        // One colour only.
        [10] = new("lemon 3, sun 3 | cheese 3, bell 3 | duck 4", "#yellow") { toys = 130, badge = Level.Badge.HARD },
        [11] = new("lion 3 | elephant 3, giraffe 3 | parrot 3, turtle 2", "safari, sky, sundae") { toys = 84, assist = 25, extras = "lightningBolt 3" },

        // A board in two halves: the cook's and the carpenter's.
        [12] = new("carrot 4 @1 | hammer 4 @2 | onion 3 @1, saw 3 @2", "soup @1, vegetables @1, repairs @2, tools @2")
            { toys = 92, assist = 20, shape = "halves", extras = "lightningBolt @1, lightningBolt @2" },
        [13] = new("number3 3 | number2 2 | number1 | hotAirBalloon 3", "numbers, sky, letters") { toys = 96, assist = 15 },

        // Next to no time, but next to no heap either.
        [14] = new("sun 2, cloud 2 | snowflake 3", "snow, sky") { toys = 48, hurry = 0.15f, assist = 20 },
        [15] = new("screwdriver 4 | toothbrush 3, pencil 3 | spoon 3, paintbrush 3", "sticks, tools") { toys = 112, assist = 5, badge = Level.Badge.HARD },
        [16] = new("watermelon 4 | burger 3, soda 3 | ladybug 5", "picnic, garden, beach") { toys = 104, assist = 15 },
        [17] = new("donut 10, candy 8 | macaron 10", "lollipop, gummyBear, iceCream, cookie, popsicle, pudding") { toys = 130, assist = 10 },

        // The sea below, the sky above.
        [18] = new("fish 4 @1 | cloud 4 @2 | crab 3 @1, kite 3 @2", "sea @1, harbour @1, sky @2, balloon @2, bee @2")
            { toys = 104, assist = 15, shape = "rows" },
        [19] = new("beachBall 3, orange 3 | globe 4 | tennisBall 4", "balls, traffic") { toys = 100, assist = 20, extras = "clock 3" },
        [20] = new("panda 3, cow 3 | penguin 4, football 3 | piano 3, eightBall 3", "#white, #black, #grey, faces")
            { toys = 165, badge = Level.Badge.EXTREME, extras = "clock 2" },
        [21] = new("snowflake 3 | mitten 3 | sock 3 | pineTree 3 | hairDryer 2", "snow, breakfast, livingRoom") { toys = 108, assist = 20 },

        // A room for each: children, cook, musician, gardener.
        [22] = new("teddy 3 @1, toast 3 @2 | drum 4 @3 | tulip 3 @4, ringTower 2 @1", "nursery @1, breakfast @2, concert @3, garden @4")
            { toys = 116, assist = 15, shape = "quarters" },
        [23] = new("textR, textO, textB | textO, textT | robot 6", "letters, laboratory, nursery") { toys = 110, assist = 15 },
        [24] = new("diamondRing 2, paperclip 2 | drop 4 | button 3, pea 3",
            "birthdayCake*3, volcano*3, whale*3, sofa*2, umbrella*3, plane*3, beachBall*2, basketball*2, piano*3")
            { toys = 110, assist = 15, extras = "lightningBolt 2" },
        [25] = new("apple 4, strawberry 3 | ladybug 4, crab 3 | car 4, telephone 2", "#red, fireTruck, radish, lipstick, boxingGlove")
            { toys = 130, assist = 5, badge = Level.Badge.HARD },

        // Where what was learnt since the last one meets.
        [30] = new("hammer 3, wrench 2 in crate | saw 3, drill 3 | screwdriver 3, pliers 2 in crate", "tools*2, sticks")
            { toys = 135, assist = 10, badge = Level.Badge.HARD, extras = "lightningBolt 2, clock 2" },
        [40] = new("cat 3, owl 2 in cage | lion 3, parrot 2 in cage | sheep 3 in mysteryBox1, cow 3 | panda 3 in mysteryBox2", "animals, faces")
            { toys = 145, assist = 10, badge = Level.Badge.EXTREME, extras = "clock in mysteryBox1, lightningBolt 2 in mysteryBox2" },
        [50] = new("number5 4 | number0 4 | birthdayCake 3, candle 4 | crown 5 in smallChest, trophy 2", "numbers, birthday, knights, letters")
            { toys = 150, assist = 20, badge = Level.Badge.HARD, extras = "gem 2 in smallChest, chestKeyS in crate, cookie 2 in crate" },
        [60] = new("candy 5 | lollipop 4 in pinata1, gummyBear 4 | jellyBean 4 in pinata1, popsicle 3", "sweets*2, candyShop")
        {
            toys = 155, assist = 20, badge = Level.Badge.EXTREME,
            extras = "bombPinkMedium 2, bombPurpleMedium 2, bombYellowMedium, pinataBat in mysteryBox1, clock in mysteryBox1",
        },
        [70] = new("sword 3 | shield 4, telescope 3 | diamondRing 3 in smallChest, anchor 3 | gem 4 in smallChest", "pirates, knights, tools")
            { toys = 160, assist = 20, badge = Level.Badge.HARD, extras = "shrinker 3, chestKeyS in pinata1, coconut 3 in pinata1, pinataBat 2" },
        [75] = new("snake 3, banana 4 | chili 4, sock 3, corn 2 | cucumber 4, caterpillar 4", "curves, vegetables")
            { toys = 165, assist = 25, badge = Level.Badge.HARD, extras = "clock 2" },
        [80] = new("planet 4, moon 3 | alien 3, ufo 3 | astronaut 4 | rocket 4, comet 3", "space, spaceTrip, balls")
            { toys = 160, assist = 20, badge = Level.Badge.EXTREME, extras = "duplicator 2, meteor 3" },
        [90] = new("truck 4, tractor 3 | drill 3 in crate, saw 4 | wrench 4, shovel 3 in crate | log 4", "tools*2, vehicles, repairs")
            { toys = 175, assist = 25, badge = Level.Badge.HARD, extras = "dynamite 5, detonator, garbageBin 2" },
        [100] = new("number1 2, number0 4 | gift 5, balloon 4 | medal 4 in largeChest, trophy 3 | crown 5 in largeChest", "numbers, birthday, knights, #yellow")
        {
            toys = 180, assist = 30, badge = Level.Badge.EXTREME,
            extras = "chestKeyL1 in crate, chestKeyL2 in pinata1, chestKeyL3 in mysteryBox1, candle 2 in pinata1, clock in mysteryBox1, pinataBat 2, cometShower 2",
        },
        [125] = new("owl 4, ghost 4 | witchHat 5, spider 4 | cat 4, potion 4, moon 3 | magicWand 4 in cage", "magic, midnight, #purple, #black, hats")
            { toys = 190, assist = 30, badge = Level.Badge.HARD, extras = "bombPurpleMedium 3, bombMultiMedium, sock 10, sock as eliminator" },
        [150] = new("textT 2, textU 2, textM 2 | textB 3, textL 2, textE 3 | textB 2, textO 3, textX 3 | gift 4 in crate", "letters, numbers, playthings, boxes")
            { toys = 210, assist = 35, badge = Level.Badge.HARD, extras = "fanCharger 2, shrinker 2" },
        [200] = new("number2 4, number0 6 | birthdayCake 4, candle 4 in cage | balloon 5, gift 4 in mysteryBox1 | trophy 5 in largeChest",
            "numbers, birthday, concert, letters")
        {
            toys = 215, assist = 35, badge = Level.Badge.EXTREME,
            extras = "chestKeyL1, chestKeyL2 in cage, chestKeyL3 in mysteryBox1, clock 2 in mysteryBox1, laser 2, meteor 2",
        },
        [250] = new("diamondRing 4, dress 4 | topHat 4, bowTie 4 in cage | bell 5, harp 3 | birthdayCake 5 in pinata1", "wedding, clothes, music")
            { toys = 225, assist = 35, badge = Level.Badge.HARD, extras = "pinataBat in crate, tulip 3 in crate, tulip 4 in pinata1, enlarger 2" },
        [300] = new("textT 2, textU 2, textM 2 | textB 3, textL 2, textE 3 | textB 2, textO 3, textX 3 | trophy 4 in largeChest, medal 4 | crown 6 in largeChest",
            "letters, knights, sportsDay, #yellow")
        {
            toys = 235, assist = 40, badge = Level.Badge.EXTREME,
            extras = "chestKeyL1 in crate, chestKeyL2 in pinata1, chestKeyL3 in mysteryBox1, gem 3 in pinata1, pinataBat 2, clock 2 in mysteryBox1, cometShower 2, "
                + "dynamite 5, detonator",
        },

        // The parade: those who have come so far meet everybody again.
        [400] = new("lion 4, elephant 4 | unicorn 4, horseshoe 3 | drum 4 in cage, trumpet 4 | topHat 5, star 4", "circus*2, concert, animals")
            { toys = 190, assist = 40, badge = Level.Badge.EXTREME, extras = "duplicator 2, clock 2, cometShower 2, fanCharger 2" },
        [500] = new("number5 4, number0 6 | rocket 5, planet 4 | ufo 4 in mysteryBox1, alien 5 | star 6 in largeChest, moon 4", "numbers, space*2, spaceTrip")
        {
            toys = 190, assist = 40, badge = Level.Badge.EXTREME,
            extras = "chestKeyL1, chestKeyL2 in mysteryBox1, chestKeyL3 in crate, clock in mysteryBox1, meteor 3, laser 2",
        },
        [600] = new("textH 2, textO 4 | textR 3, textA 3, textY 3 | birthdayCake 3, balloon 5 | crown 6, trophy 5 in crate, medal 4", "letters, birthday, knights, #yellow")
            { toys = 180, assist = 40, badge = Level.Badge.EXTREME, extras = "clock 3, fanCharger 2, cometShower 2, dynamite 5, detonator" },
    };
}
