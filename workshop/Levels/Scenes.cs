namespace Tumblebox.Workshop;

/// <summary>Toys that tell a small story together, and toys that one takes for each other.</summary>
static class Scenes
{
    public static IReadOnlyList<(string name, string toys)> all { get; } =
    [
        ("breakfast", "toast croissant friedEgg mug honey milk bread waffle teapot spoon toaster cheese"),
        ("birthday", "birthdayCake balloon gift candle cupcake cottonCandy lollipop soda topHat star popcorn camera"),
        ("beach", "beachBall sunglasses seashell crab umbrella iceCream shovel sun coconut popsicle sailboat fish"),
        ("camp", "backpack flashlight axe log pineTree mushroom owl rainBoot guitar cookingPot moon star"),
        ("magic", "magicWand potion witchHat owl cat moon candle book frog spider magicLamp gem"),
        ("knights", "castle shield sword crown horseshoe medal trumpet gem unicorn candle topHat ghost"),
        ("farm", "cow pig sheep chick duck tractor corn pumpkin carrot milk cheese wateringCan"),
        ("repairs", "hammer saw drill wrench pliers screwdriver nut bolt tapeMeasure paintbrush battery lightBulb"),
        ("desk", "pencil ruler eraser stapler book globe calculator lamp mug pushPin paperclip scissors"),
        ("bathroom", "toothbrush comb hairDryer plunger toiletRoll duck drop vase lipstick sock submarine whale"),
        ("concert", "guitar drum microphone headphones trumpet violin saxophone piano maraca musicNote accordion harp"),
        ("cinema", "popcorn soda camera television star sunglasses hotDog alien dinosaur ghost sofa robot"),
        ("picnic", "burger apple watermelon cheese soda grape bread ketchup bee daisy beachBall kite"),
        ("garden", "tulip daisy shovel wateringCan ladybug snail butterfly caterpillar clover carrot bee radish"),
        ("midnight", "moon star owl candle ghost comet lamp spider witchHat planet cat telescope"),
        ("sky", "plane helicopter hotAirBalloon cloud sun kite rainbow balloon butterfly dragonfly ufo rocket"),
        ("harbour", "anchor sailboat lighthouse whale fish crab submarine octopus parrot telescope shark rainBoot"),
        ("traffic", "bus car truck fireTruck scooter mailbox skateboard raceCar train tractor rollerSkate whistle"),
        ("safari", "lion elephant giraffe cactus sun camera snake parrot flamingo turtle backpack hotAirBalloon"),
        ("snow", "snowflake mitten sock penguin pineTree mug cap candyCane gift sheep bell candle"),
        ("sportsDay", "football basketball tennisBall medal trophy whistle sneaker bowlingPin boxingGlove rugbyBall dumbbell paddle"),
        ("tailor", "button scissors sock shirt dress bowTie necktie cap mitten tapeMeasure iron topHat"),
        ("wedding", "diamondRing birthdayCake dress bowTie topHat bell highHeel tulip gift rainbow harp handbag"),
        ("pirates", "parrot sword anchor telescope gem crown shark sailboat coconut lamp octopus trumpet"),
        ("laboratory", "microscope magnet lightBulb battery calculator potion robot satellite telescope magicLamp planet flashlight"),
        ("spaceTrip", "rocket astronaut planet satellite alien ufo star comet telescope robot moon popsicle"),
        ("pizzeria", "pizza mushroom cheese onion garlic pepper pepperMill scooter rollingPin avocado soda violin"),
        ("candyShop", "candy lollipop chocolate gummyBear jellyBean gumballMachine candyCane macaron donut popsicle pudding cookie"),
        ("nursery", "teddy matryoshka brick ringTower spinningTop duck robot balloon puzzlePiece xylophone train elephant"),
        ("gamesNight", "dice pawn puzzleCube gamepad puzzlePiece yoyo eightBall pizza popcorn sofa lamp soda"),
        ("boutique", "lipstick highHeel handbag sunglasses dress wristwatch diamondRing comb hairDryer shirt necktie cap"),
        ("soup", "carrot onion pea garlic cookingPot spoon pepperMill mushroom corn chili eggplant toaster"),
        ("autumn", "acorn mapleLeaf mushroom pumpkin umbrella rainBoot owl log kite snail apple broccoli"),
        ("sundae", "iceCream cherry banana chocolate waffle strawberry pudding cookie spoon whisk blueberry coconut"),
        ("pond", "frog duck dragonfly snail fish drop turtle flamingo tulip snake sailboat rainBoot"),
        ("luck", "clover horseshoe ladybug number7 dice rainbow pig star elephant mushroom eightBall diamondRing"),
        ("livingRoom", "sofa television lamp vase telephone chair piano cat candle book gamepad cactus"),
        ("barbecue", "drumstick corn hotDog ketchup burger soda onion spatula pepper watermelon bee honey"),
        ("market", "pear pineapple kiwi lemon broccoli radish cucumber avocado fish cheese bread honey"),
        ("circus", "lion elephant unicorn popcorn beachBall drum trumpet topHat candyCane star horseshoe scooter"),
    ];

    public static IReadOnlyList<(string name, string toys)> lookAlikes { get; } =
    [
        ("balls", "basketball tennisBall orange eightBall beachBall globe moon planet football apple pea coconut yoyo pumpkin"),
        ("sticks", "pencil paintbrush ruler spoon fork spatula screwdriver toothbrush magicWand candle feather rollingPin whisk sword"),
        ("wings", "butterfly bee dragonfly ladybug plane parrot owl helicopter beetle flamingo ufo duck"),
        ("boxes", "gift brick dice puzzleCube book eraser television toaster backpack camera chocolate mailbox milk"),
        ("discs", "cookie pizza donut button medal waffle pretzel friedEgg yoyo tapeMeasure macaron wristwatch"),
        ("hats", "cap topHat witchHat crown mushroom umbrella bell lamp volcano cupcake castle jellyfish"),
        ("curves", "snake caterpillar sock banana chili cucumber eggplant corn carrot croissant horseshoe hotDog"),
        ("cups", "mug vase teapot blender cookingPot wateringCan potion soda ketchup lightBulb trophy honey"),
        ("handles", "guitar violin tennisRacket fryingPan paddle spatula lollipop maraca comb plunger axe hammer"),
        ("wheels", "car bus truck raceCar tractor train fireTruck scooter skateboard rollerSkate submarine iron"),
        ("faces", "cat bunny1 panda teddy pig cow sheep lion owl frog astronaut matryoshka"),
        ("blossoms", "tulip daisy clover sun star snowflake pinwheel cottonCandy broccoli coral mapleLeaf dragonFruit"),
    ];

    /// <summary>Words that every player reads, in three parts, with the toy that they name.</summary>
    public static IReadOnlyList<(string word, string toy)> words { get; } =
    [
        ("PI ZZ A", "pizza"), ("RO BO T", "robot"), ("KI W I", "kiwi"), ("BUR G ER", "burger"), ("VI OL IN", "violin"), ("TA C O", "taco"),
        ("KET CH UP", "ketchup"), ("PA ND A", "panda"), ("SU SH I", "sushi"), ("POP CO RN", "popcorn"), ("PI AN O", "piano"), ("BA NA NA", "banana"),
    ];
}
