using System.Collections.Immutable;

namespace Tumblebox;

/// <summary>What opponents in the race are called. Which name somebody is given follows from its place here: a running race knows nobody else by it.</summary>
public static class NoLossRaceBotsData
{
    /// <summary>So many stand here twice.</summary>
    const int REPEATED = 29;

    static readonly ImmutableArray<string> NAMES =
    [
        .. """
        Abel Ada Adam Adele Agnes Aida Aiden Alan Albert Alex Alice Alma Alvin Amber Amelia Amy Andrea Andy Angie Anita Anna April Aquabob Archie Ariel Arlo
        Arnold Arthur Aurora Austin Axel Barney Basil Bathcap Bea Beanbag Bella Ben Benji Berta Bess Betty Bilge Bill Billie Biscuit Blake Blinky Bloop Bob
        Bobbin BoBo Boffin Bogo Bonbon Bonnie Boomer Boris Bosun Bouncer Brad Brenda Brian Bubbler Bubbly Bumble Buoyboy Buttons Caleb Captain Carl Carla
        Carmen Carrot Casper Cathy Cecil CeeCee Celia Charlie Cheddar Chipper Chirpy Chloe Chucky Cindy Clara Claude Cleo Cliff Clobber Clunky Cobalt Comet
        Cora Cosmo Cracker Crumpet Cupcake Dabble Daisy Dana Dandy Daniel Daphne Dave Dazzle Dean Debbie DeeDee Denis Derek Diana Dina Dingbat Dolly Donna
        Doodle Doozy Dora Doris Doug Drifter Dripdrop Duckling Dumpling Eddie Edgar Edith Elena Eli Elise Ella Ellie Elmer Elsa Elvis Emily Emma Enid Eric
        Erica Ernie Esther Ethan Eva Evan Faith Felix Fergus Fidget Finn Fiona Fizzbit Fizzy Flapjack Flipflop Flippy Flora Flotsam Floyd Flubber Foghorn
        Frank Freddie Frida Frisbee Frosty Gabe Galleon Gary Gemma George Giggles Gina Gizmo Glimmer Gloria Gobstop Goofer Grace Greta Grumbo Gumball Gumboot
        Gumdrop Gus Gwen Hannah Harold Harper Harpo Harry Hattie Hazel Hector Heidi Helen Henry Hiccup Hobnob Holly Homer Honker Hopper Howard Huckle Hugo Ian
        Icicle Igor Ilse Inga Ingrid Inky Irene Iris Isaac Isla Ivan Ivy Jade Jake James Jamie Jana Janet Jasmine Jason Jasper JayJay Jenny Jerry Jess Jester
        Jetsam Jibber Jiggle Jill Joan Joel Johnny Jonas Jose Josh Joyce Judy Jules Julia Jumbo June Kai Karl Kate Katja Kazoo Keith Kelly Ken Kettle Kevin
        Kim Kipper Klaus Knapsack KoKo Ladybee Lagoon Lana Lanky Lara Larry Laura Leah Lena Leo Leon Leslie Liam Lila Lily Lilypad Linda Lisa Logan Lola Lorna
        Lou Louise Luca Lucy Luis Luke LuLu Luna Mabel Maggie Maja Malik Mangrove Marbles Marco Margo Maria Marie Mark Marlin Martha Martin Marvin Mary
        Matilda Matt Maud Max Maya McBean McFloat McSplash Megan Melvin Mia Midge Mika Mike Mila Mimi Minnie Minty Miriam Mittens Moira Mojito Molly Monty
        Moonpie Morris Mumble Munchy Myra Nacho Nadia Nancy Naomi Nautilus Ned Neil Nelson Nibbles Nick Nico Nifty Nina Noah Noel Noodle Nora Norman Nutmeg
        Oceana Oddball Olaf Olga Olive Oliver Omar Oodles Orla Otto Owen Pablo Paco Paddler Pam Pancake Pat Paul Paula Peanut Pebble Pedro Peggy Penny Pepper
        Percy Perry Pete Petra Phil Pickle Piotr PipPop Plonker Plopsy Polly Poppet Popsy Porthole Pretzel Puddle Pumpkin Quackers Quentin Quibble Quinn
        Quirky Rachel Radish Ralph Ramona Randy Ray Ripple Rita Robin Rocco Rocket Roger Rollmop Romy Ron Rosa Rosie Rowboat Roy Rubble Ruby Rudy Rufus Rumba
        Rupert Ruth Saffron Sailor Sally Sam Sandra Sara Sasha Scooter Scott Seabee Seaweed Selma Seth Shane Shanty Sharon Sheila Shrimpy Sid Silas Simon
        Skippy Slippy Snapper Snazzy Snorkel Soapsud Soapy Sofia Sonja Sparky Splish Sponge Sprinkle Sprout Stan Starfish Stella Steve Stuart Sudsy Sue Sven
        Swabbie Swisher Sylvia Tadpole Taffy Tamara Tara Ted TeeJay Tess Thelma Theo Ticktock Tidal Tiddler Tilda Tim Tina Tinker Toby Toffee Tom Tony Toodles
        Topsail Tracy Trinket Trout Trudy Tugboat Turnip Twiggy Twinkle Twirly Ugo Ulla Uma Ursula Valerie Vera Vic Vince Viola Violet Vito Waddle Waffle
        Wally Wanda Wavelet Wavy Whisker Whizzo Wiggles Wilbur Wilma Winnie Wobble Xander Yappy Yara Yasmin YoYo Yuri Yvonne Zach Zappo Zara Zigzag Zippy Zoe
        Zonko Zuzu
        """.Split([' ', '\n', '\r'], StringSplitOptions.RemoveEmptyEntries),
    ];

    public static readonly ImmutableArray<string> BOT_NAMES = [.. NAMES[..REPEATED], .. NAMES];
}
