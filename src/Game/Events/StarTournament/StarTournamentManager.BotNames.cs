/*
 * Supplies display names for the tournament's opponents. Four blocks of text are cut into single
 * names by Split and joined into one list when the type is initialised; after that the list is
 * only read. GetBotNames copies it, shuffles the copy and returns the first part of it, so a call
 * leaves nothing behind for the next one, and two calls can give out the same names. The weight of
 * a kind of name lies only in its number of entries: adding or removing some changes how often
 * that kind turns up among the opponents.
 */
using System.Collections.Immutable;

namespace Tumblebox;

public sealed partial class StarTournamentManager
{
    /// <summary>
    /// What opponents can be called: names and nicknames, players who never chose one, and what others thought up. They are drawn by chance, so a kind is
    /// met as often as there are many of it here.
    /// </summary>
    public static readonly ImmutableArray<string> BOT_NAMES =
    [
        .. Split("""
        Ada, Adrian, Agnes, Aida, Aiko, Ailsa, Aino, Aisha, Akira, Alba, Aleksi, Alina, Alma, Alva, Amadou, Amal, Amara, Amélie, Amir, Amit, Anaïs, Anchovy,
        Andrea, Anika, Anisa, Anja, Anna, Annika, Anouk, Ansel, Antek, Anya, Apolline, Appletree, Apricot, Ariel, Arjun, Arlo, Arne, Arthur, Arturo, Arvid,
        Asha, Astrid, Asya, Avocado, Ayla, Ayumi, Azulejo, Badger, Bamboo, Banjo, Bartek, Basil, Basilico, Bastian, Bauklotz, Bea, Beanie, Beatriz, Beetroot,
        Bela, Ben, Benita, Bente, Bergamot, Berit, Bianca, Billie, Birgit, Biscotto, Biscuit, Björn, Blanca, Blizzard, Blossom, Blueberry, Böcek, Bohdan,
        Boncuk, Boomerang, Boris, Brezel, Brianna, Brioche, Brombeere, Brownie, Bruna, Bruno, Bubbles, Bumblebee, Buñuelo, Burak, Buttercup, Cactus, Caio,
        Camila, Camille, Camomile, Campanella, Canela, Cannelle, Caracol, Caramel, Cardamom, Carla, Carlo, Carmen, Carolina, Carrousel, Cashew, Catnip,
        Cécile, Celia, Cem, Charade, Chestnut, Chiara, Chickpea, Chipmunk, Chloé, Churro, Cicala, Cihan, Cinnamon, Claudia, Clémence, Clementine, Clio,
        Clover, Cocada, Coconut, Colette, Comet, Confetti, Conrad, Cookie, Coquelicot, Cora, Cornflake, Cosimo, Cranberry, Cricket, Cristina, Croissant,
        Crumble, Cucumber, Cupcake, Custard, Cyril, Dagny, Daisuke, Daisy, Dalia, Damian, Daniela, Daria, Dario, Dattel, Davide, Dawit, Débora, Defne, Delia,
        Deniz, Dewdrop, Diana, Diego, Dilara, Dina, Dinah, Doğa, Dolores, Dominik, Dorothea, Dragonfly, Duarte, Dumpling, Dundurma, Dunja, Ebba, Ece, Eda,
        Edda, Edgar, Edith, Eila, Einhorn, Eitan, Ekaterina, Elderberry, Elena, Elias, Elif, Elin, Elio, Elke, Elodie, Elsa, Elvira, Emil, Emilia, Emma,
        Emre, Enzo, Erbse, Erik, Erika, Esme, Espresso, Esra, Esteban, Estelle, Esther, Estrelinha, Eva, Fabian, Fanny, Farfalla, Fatima, Fátima, Feather,
        Felicia, Felipe, Felix, Femke, Fenna, Fennel, Fernanda, Ferret, Filip, Finn, Fiocco, Fiona, Flamingo, Flavia, Fledermaus, Flora, Fındık, Franka,
        Freya, Frida, Fritz, Fuchsia, Fumiko, Gabriel, Gaia, Galina, Gaspard, Gazpacho, Gemma, Georg, Gerda, Gianni, Gilda, Gina, Ginger, Gingersnap,
        Giraffe, Girasol, Giulia, Giulio, Gizem, Glitter, Gloria, Gnocchi, Goldfish, Gooseberry, Goran, Grace, Grasshopper, Greta, Guacamole, Gudrun,
        Gugelhupf, Gumdrop, Hailey, Hakan, Halloumi, Hammock, Hanna, Hannes, Hannu, Haselnuss, Hazel, Hazelnut, Hedda, Hedgehog, Helena, Helmi, Henrik,
        Henry, Hiccup, Hilda, Holly, Honeybee, Hopscotch, Hugo, Hummel, Hummingbird, Ida, Idris, Igel, Ignacio, Igor, Ilaria, Ilse, Ilya, Imani, Imke,
        Imogen, Inês, Inga, Ingrid, Ioana, Iris, Isabel, Isla, Ivan, Ivo, Ivy, Jackdaw, Jakob, Jamal, Jan, Jana, Janek, Janina, Jannik, Jasmin, Javier,
        Jellybean, Jellyfish, Jens, Jette, Jihoon, João, Jolanta, Jonas, Josefa, Joséphine, Jovana, Juha, Jujube, Julia, Juniper, Juno, Justus, Kaito,
        Kaleidoscope, Kalle, Kamila, Kangaroo, Karamell, Karin, Kartoffel, Kasia, Kastanie, Kazoo, Keisha, Kekse, Kelebek, Kenji, Kerem, Ketchup, Khadija,
        Kilian, Kim, Kira, Kiwi, Klara, Klecks, Knopf, Koala, Kofi, Kolibri, Konrad, Kristof, Krümel, Kumquat, Kurabiye, Kyoko, Ladybird, Lakritz, Lale,
        Lantern, Lars, Laszlo, Laura, Laurin, Lavinia, Leandro, Leif, Lemonade, Lena, Lennart, Lentil, Leo, Leonie, Leonor, Lev, Levent, Libelle, Lidia,
        Lilac, Lilian, Lilja, Lilou, Limoncino, Lina, Linnea, Lino, Lisbeth, Livia, Lollipop, Lorenzo, Lotte, Louise, Luca, Lucciola, Lucía, Luciole, Ludwig,
        Luis, Luísa, Luna, Lydia, Macaron, Mads, Magda, Magnus, Maia, Maja, Mango, Manon, Manuel, Mara, Marble, Marco, Marek, Margot, Marie, Marisol, Marius,
        Marlene, Marmalade, Marmotte, Marta, Marzipan, Mateo, Mathilde, Matilda, Maxim, May, Meatball, Meerkat, Mehmet, Mei, Melina, Melis, Melonpan,
        Meringue, Merle, Mia, Micah, Miguel, Mika, Mila, Milan, Milena, Milkshake, Mina, Mira, Mirabelle, Mirko, Moana, Mochi, Mohamed, Molehill, Mona,
        Moonbeam, Moritz, Mosaic, Moses, Muffin, Murat, Murmel, Mushroom, Nacho, Nadia, Nadja, Naomi, Narwhal, Nayara, Nectarine, Neela, Nele, Nelson,
        Nesrin, Nia, Nico, Niels, Nikhil, Nino, Noa, Noah, Noemi, Noisette, Noodle, Noor, Nora, Noriko, Nougat, Nuria, Nutmeg, Nuvola, Octavia, Octopus,
        Odile, Olga, Olive, Oliver, Onur, Origami, Orla, Ostap, Otávio, Otter, Otto, Owen, Oya, Oyster, Paçoca, Paloma, Pancake, Panda, Paola, Papatya,
        Papaya, Paprika, Parsnip, Patapouf, Paula, Paulina, Peach, Peanut, Pebble, Peggy, Pelican, Pelin, Peppermint, Per, Petra, Petunia, Philippa, Pia,
        Piccolo, Pickle, Piet, Piglet, Pilar, Pinguin, Piotr, Pipoca, Pistache, Pixel, Plum, Pınar, Polenta, Pomelo, Pompon, Popcorn, Poppy, Poppyseed,
        Porcupine, Primrose, Pudding, Puffin, Pumpkin, Pusteblume, Puzzle, Quokka, Rabanito, Radish, Rafael, Ragnar, Rahel, Raindrop, Raisin, Raquel, Rasmus,
        Raspberry, Ravioli, Rebecca, Regenbogen, Regina, Renata, René, Rhea, Ribbon, Ricardo, Ricotta, Rita, Robin, Rocío, Roman, Romy, Ronja, Rosemary,
        Ruben, Ruby, Runa, Rutabaga, Sabine, Sadie, Saffron, Sahar, Salamander, Salma, Samira, Sandcastle, Sander, Sandra, Sanna, Santiago, Sara, Sardine,
        Satsuma, Sauterelle, Schnecke, Scone, Seahorse, Selim, Selma, Serena, Sergio, Sesame, Sibel, Sienna, Sigrid, Simit, Sinem, Siri, Snowdrop, Snowflake,
        Sofía, Sonja, Sorbet, Soren, Sparrow, Spätzle, Sprinkles, Starling, Stella, Stine, Strudel, Sugarplum, Suki, Sunniva, Susanna, Swallow, Tadeo,
        Tadpole, Taina, Talia, Tamara, Tambourine, Tapioca, Tariq, Tatiana, Teacup, Teapot, Teddy, Teresa, Tereza, Tessa, Théo, Thiago, Thimble, Thistle,
        Thora, Thyme, Tiago, Tilda, Till, Tim, Timo, Tiramisu, Tobias, Toffee, Tomás, Tommaso, Toucan, Tove, Treacle, Tuğba, Tulip, Turnip, Tyra, Uğur,
        Ukulele, Ulla, Ulrich, Uta, Valentina, Valeria, Vanilla, Vasco, Vera, Veronika, Victor, Vida, Vigdis, Viggo, Viktoria, Vilma, Viola, Violeta, Waffle,
        Walnut, Walrus, Walter, Wanda, Watermelon, Wendy, Whisker, Wiebke, Wilhelmina, Willa, Wim, Windmill, Wombat, Wonton, Xavier, Ximena, Yael, Yağmur,
        Yannick, Yara, Yasmin, Yoghurt, Yoyo, Yuki, Yuna, Yusuf, Yvonne, Zabaione, Zahra, Zara, Zebra, Zehra, Zeynep, Zita, Zoé, Zoltan, Zucchini, Zwetschge,
        Ёжик, Аня, Блинчик, Борис, Варежка, Вера, Вишенка, Глеб, Даша, Дима, Ева, Женя, Зайчик, Зоя, Игорь, Карамелька, Катя, Клубничка, Лена, Лёва,
        Мандаринка, Маша, Миша, Облачко, Одуванчик, Оля, Паша, Пончик, Пряник, Пуговка, Снежинка, Солнышко, Соня, Сырник, Таня, Улитка, Федя, Яна
        """),
        .. Split("""
        Player_002044, Player_609344, Player_425505, Player_529374, Player_656515, Player_486351, Player_801530, Player_895358, Player_530938, Player_823744,
        Player_532730, Player_441900, Player_064296, Player_094821, Player_940925, Player_616494, Player_377359, Player_557236, Player_755687, Player_763415,
        Player_610394, Player_433587, Player_370252, Player_945823, Player_797581, Player_253573, Player_358407, Player_404272, Player_077126, Player_407751,
        Player_742971, Player_334253, Player_526407, Player_032654, Player_607037, Player_277206, Player_659704, Player_628232, Player_054408, Player_851233,
        Player_150079, Player_712820, Player_216623, Player_126159, Player_599363, Player_543926, Player_270103, Player_681282, Player_901501, Player_277464,
        Player_255548, Player_099557, Player_389263, Player_892728, Player_277282, Player_783474, Player_437207, Player_154599, Player_597841, Player_891290,
        Player_099305, Player_705362, Player_568257, Player_007095, Player_608290, Player_600471, Player_071268, Player_583802, Player_835075, Player_498511,
        Player_784154, Player_647027, Player_936308, Player_100028, Player_239727, Player_502738, Player_505062, Player_127207, Player_082630, Player_548938,
        Player_006362, Player_503742, Player_162744, Player_450152, Player_595400, Player_021537, Player_642959, Player_028765, Player_707805, Player_650277,
        Player_994715, Player_026794, Player_196807, Player_162751, Player_685052, Player_990487, Player_844558, Player_658495, Player_064122, Player_492907,
        Player_825045, Player_754444, Player_877520, Player_004862, Player_373845, Player_863994, Player_032108, Player_221190, Player_657965, Player_198458,
        Player_984633, Player_776109, Player_078094, Player_293683, Player_092530, Player_989356, Player_510602, Player_610589, Player_554943, Player_470460,
        Player_621948, Player_226453, Player_034530, Player_019323, Player_936235, Player_825473, Player_940406, Player_726082, Player_768252, Player_273778,
        Player_047480, Player_728478, Player_332102, Player_627773, Player_016642, Player_374591, Player_486461, Player_639438, Player_550630, Player_452879,
        Player_756472, Player_302551, Player_116753, Player_450040, Player_120761, Player_458127, Player_348078, Player_548908, Player_807664, Player_623967,
        Player_999651, Player_193489, Player_423623, Player_512112, Player_057001, Player_703700, Player_787160, Player_408627, Player_254979, Player_192060,
        Player_432805, Player_648485, Player_039422, Player_600820, Player_252238, Player_393042, Player_121066, Player_107615, Player_860807, Player_256441,
        Player_004081, Player_725929, Player_193476, Player_932892, Player_639376, Player_283525, Player_070506, Player_325047, Player_086303, Player_770425,
        Player_632002, Player_840157, Player_715158, Player_239548, Player_082599, Player_443438, Player_428605, Player_604963, Player_205425, Player_719608,
        Player_984192, Player_228503, Player_159772, Player_425737, Player_507700, Player_516743, Player_687875, Player_572007, Player_005453, Player_964429
        """),
        .. Split("""
        Cloud84, wildsocks, Purple Ladybug, Caffè Lungo, Nayara47, Happy Turtle, Wild Mango, nutty_wizard, Hamster80, Captain Comet, MerryScone, Opa Heinz,
        TinyButton, WildBadger, Ostap the Muffin, cozy_bear, delia_53, rainy_penguin, lina_89, pumpkin_84, Dreamy Teapot, SunnyXavier, Dede Kemal,
        last cookie, SuperWendy, silly_cloud, wobblyrobot, galina_11, xXRobotXx, Siesta Larga, Sole e Luna, rainy_toast, Oma Rosi, speedypanda, aida_3,
        Hedgehog61, found it, Pelican27, almost asleep, dusty sofa, Zuppa di Zucca, Rusty Kite, ribbon_16, Pan con Queso, Melonpan the Sloth, May the Fox,
        SaltyButton, Waldfee, Noodle, WildSocks, Mamie Odette, Jolly Kite, Turnip57, SuperIsabel, mei_42, Bücherwurm, CozyWalnut, happymango,
        slow but steady, xXLadybugXx, Marble72, ronja_73, Fuzzy Muffin, Lune Bleue, El Cartero, Gentle Rocket, StripyMarble, Drum72, lazy_fox, amit_70,
        BraveElvira, SillyNoodle, MerryPipoca, second coffee, Café Crème, NuttyNoodle, wildteapot, siri_10, Tia Lurdes, jolly_socks, Robot89, saltybutton,
        lazy_robot, gentlerobot, SpeedyBadger, Javier the Otter, Mango32, Roman the Kite, SunnyElio, Leseratte, gentle_panda, Ladybug41, FluffyCat, Teapot76,
        lucky_robot, yara_71, MerryNoriko, CozyJamal, tadpole_23, cinnamon_29, SunnyRagnar, SuperMathilde, BraveAlma, tidy_noodle, Auntie May, Celia82,
        Çay Saati, Teapot84, Captain Ladybug, Zesty Otter, Jens the Marble, wobblysnail, HappyHelmi, BraveAlina, Mme Moustache, Captain Hamster,
        Frühaufsteher, Peanut the Otter, BraveTurtle, Patito Lindo, Simitçi, zestycloud, crispypanda, Otter, Chat Perché, WindyOwl, Тётя Оля, jolly_hamster,
        SaltyMuffin, stripyrobot, sweet_koala, Cloud23, Puce Savante, Mavi Kedi, Elena81, Jasmin85, Captain Marble, Cloud77, Onkel Kurt, where is my sock,
        Fabian the Toast, Brianna the Drum, Lisbeth71, snack time, Koala60, StickyPirate, Tiny Teapot, Matilda50, chestnut_99, Emma, JollyJuniper, MerryAnya,
        dagny_32, Sleepy Sloth, MerryFritz, Captain Button, LuckyEsther, Cozy Duck, canela_33, nutty_mango, Тихий Час, Tessa the Koala, Riccio Pigro,
        CozyBadger, Captain Socks, Margot86, Tidy Cat, Ribbon the Mango, Toast57, Kleine Eule, jolly_robot, misty_penguin, MerryMargot, Dulce de Leche,
        Bear62, Pesce Rosso, sneaky_snail, Piet the Ladybug, too many toys, VelvetMango, tea and toys, whisker_36, CozyDumpling, StickyBadger, Aida29,
        SleepyBadger, walrus_87, Nino the Owl, nutty_owl, Uykucu Ayı, kazoo_25, minty_toast, zestytoast, Giulia the Ladybug, Luna Llena, Gentle Noodle,
        Happy Robot, Media Naranja, Kramkiste, Лесная Белка, cozybear, Otter74, Rocket67, sticky_panda, Лунный Заяц, Gartenzwerg, cosmic_robot, zesty_badger,
        Le Facteur, silly_penguin, JollyBamboo, Schnecke the Goose, Snail6, curlyturtle, La Grenouille, FuzzyKite, Jolly Socks, Misty Robot, Cozy Robot,
        Jamal49, Der Sockenfinder, Синий Кит, carlo_93, CosmicPenguin, Abuelo Paco, Muffin48, StickySloth, Windy Goose, MerryJackdaw, Seu Pinguim,
        Kaffeepause, Owl42, Rebecca62, Captain Koala, Gatto Matto, FluffyGoose, Captain Pirate, Tyra37, left handed, Petit Pois, BraveChickpea, Patate Douce,
        tidyladybug, Kedi Annesi, Alba the Mango, Bolinho de Mel, plays in pyjamas, HappyMuffin, RainyHamster, Tatlı Limon, counting ducks, Isabel the Drum,
        one more level, Tariq the Moose, Emilia12, JollyIsla, Mango23, HappyTamara, Tía Carmen, xXNoodleXx, Toast36, wobbly_socks, onlyhereforfun, Gaspard52,
        Diana the Bean, jumpysloth, Misty Button, Pixel, walter_67, BraveRicotta, JollyGudrun, toy doctor, fuzzyfox, Captain Cat, DizzyTeapot, Mango15,
        MerryElke, jollycomet, Dona Joaninha, gentleduck, Poppy25, dizzy_bean, Drum73, ladybird_98, Espresso84, Fabian the Socks, fluffy_cloud, gigglynoodle,
        nadja_23, Felipe the Owl, LuckyPapaya, HappyColette, Curly Turtle, TinyComet, Justus58, xXKoalaXx, Hamster62, Panda49, MerryThimble, SuperPickle,
        Rede na Praia, Nachteule, JollyQuokka, CozyTessa, Neşeli Kuş, LuckySoren, Apolline the Whale, rainy sunday, Tonton Gilles, Gnocchi53, Nino the Socks,
        schnecke_98, Doudou Perdu, Wizard65, rainycloud, Petit Nuage, JollyLilou, Toffee86, sunday club, Captain Turtle, Minty Kite, BouncyPuffin,
        Il Postino, Ciao Bella, Viggo81, Captain Penguin, Captain Fox, Zesty Sloth, Сонная Сова, gigglycomet, Robot49, Frau Holle, Gudrun the Otter,
        QuietRocket, LuckyIgor, five more minutes, ShinyPuffin, Goose91, xXWizardXx, Purple Hamster, Abuela Pili, Poule Rousse, quietpanda, GigglyHamster,
        on the bus, no plan, Treacle the Robot, amal_39, fennel_83, Pane e Olio, Captain Noodle, Minty Rocket, tiny_drum, wild_otter, Octopus83, Marble49,
        CosmicWhale, zestydrum, LuckyPiccolo, Jumpy Button, mintyduck, Pé de Moleque, JollyPilar, my dog plays, Lesemaus, velvet_hamster, Papi Marcel,
        velvet_pirate, CosmicGoose, SillyGoose, zesty_owl, JollyPer, Captain Sloth, tinymarble, Rusty Button, Velvet Pirate, gentle_noodle, not my cat,
        ZestySocks, SunnyIgel, xXMarbleXx, Goose76, Cactus26, Papa Bär, Nonno Gino, Penguin5, lost and found, xXButtonXx, LuckyAvocado, VelvetBear,
        Captain Kite, purplemuffin, Nonna Pia, Kim19, MerryRocket, SunnyAvocado, Рыжий Кот, Zabaione the Mango, Windy Badger, Peach the Puffin, Sarı Papatya,
        Sandburg, golden_otter, Tante Erna, golden_button, brave_fox, Captain Goose, LuckySabine, velvetotter, Mar y Sol, tinybear, Coconut56, Turtle71,
        Einhorn2, Ayumi70, Babaanne Ayşe, Bean76, Pamuk Şeker, Nutty Mango, Zesty Drum, Zesty Cat, LuckyPiet, Peach the Mango, SunnyNia, SunnyNutmeg,
        Nesrin the Turtle, Grandma Jo, Jumpy Wizard, salty_comet, purple_pirate, Snowy Mango, ronja_67, charade_43, FluffyWizard, sweetnoodle,
        Raisin the Bean, WobblyNoodle, Moose38, Мятный Чай, SweetCat, Wizard63, Kite78, Speedy Bear, Zia Rosa, Silly Whale, Café com Leite, Kiwi, brave_bear,
        Turtle26, Sol da Manhã, minty_bean, jana_55, SunnyBrioche, Весёлый Ёж, JollyChipmunk, just_lena, MintyComet, Tidy Panda, Zita32, Le Canard,
        Bastian the Comet, LuckyDiego, Бабушка Вера, still awake, Whale39, Lua Cheia, Mirko81, Luna, fuzzysnail, Vovô Zeca, Чай с Лимоном, fiona_79,
        SuperRicardo, CozyIgel, willa_37, eila_72, luckyotter, Vovó Nina, Vanilla2, Uncle Bob, Cloud37, Stripy Toast, CozyCashew, Cannelle85, Sticky Snail,
        LuckyFatima, Milo the Mango, jumpypuffin, RainyMango, Captain Bear, wobbly_fox, JumpyMango, Gato Preto, blanket fort, Ayumi the Otter, Muffin21,
        curly_socks, SunnyRonja, Otto94, RustyMango, Stripy Moose, Grain de Sel, SuperNougat, Penguin56, rustyrobot, Pão de Queijo, saltycomet, Nadia45,
        Speedy Goose, Bianca the Cloud, Doña Croqueta, sticky_wizard, Zahra39, golden_snail, SunnyRebecca, MerryNuvola, HappyBente, Jolly Marble,
        gigglymuffin, hungrynoodle, Rana Feliz, Kuchenchefin, La Tortuga, milan_35, Snail60, Bouncy Ladybug, Ingrid85, Tatu Bola, Teetrinker, robin_98,
        lunch break, dizzy_socks, Asya the Muffin, Captain Rocket, Curly Socks, sticky_duck, Sofaheld, lavinia_23, colette_23, Teapot the Hamster,
        MerryNelson, tiny_otter, rustykite, coffee first, StripyNoodle, zahra_71, Кот Учёный, HappyFanny
        """),
        .. Split("""
        Speler_374939, Speler_490097, Speler_195393, Speler_194819, Speler_426085, Speler_344476, Speler_962083, Speler_012842, Speler_162997, Speler_338750,
        Joueur_942815, Joueur_975472, Joueur_041094, Joueur_427563, Joueur_767236, Joueur_382278, Joueur_273725, Joueur_812337, Joueur_110020, Joueur_753402,
        Spieler_895676, Spieler_870197, Spieler_338430, Spieler_439391, Spieler_961904, Spieler_119548, Spieler_482846, Spieler_358578, Spieler_057612,
        Spieler_115605, Giocatore_325954, Giocatore_166750, Giocatore_092374, Giocatore_984558, Giocatore_110505, Giocatore_275638, Giocatore_642289,
        Giocatore_087352, Giocatore_047348, Giocatore_549042, プレイヤー 543748, プレイヤー 877968, プレイヤー 727950, プレイヤー 109028, プレイヤー 616659, プレイヤー 725456,
        プレイヤー 710052, プレイヤー 834395, プレイヤー 572387, プレイヤー 603500, 플레이어_934343, 플레이어_646229, 플레이어_010538, 플레이어_630764, 플레이어_079771, 플레이어_910701, 플레이어_591682,
        플레이어_922539, 플레이어_505104, 플레이어_858470, Jogador_584861, Jogador_475296, Jogador_516374, Jogador_943256, Jogador_373421, Jogador_503843,
        Jogador_573832, Jogador_633936, Jogador_019585, Jogador_016657, Игрок_115762, Игрок_260086, Игрок_766153, Игрок_667903, Игрок_264953, Игрок_763719,
        Игрок_829625, Игрок_434768, Игрок_847427, Игрок_283410, Usuario_640002, Usuario_334528, Usuario_946082, Usuario_023926, Usuario_804129,
        Usuario_225238, Usuario_353897, Usuario_064701, Usuario_083059, Usuario_222281, Spelare_480906, Spelare_849030, Spelare_942592, Spelare_210061,
        Spelare_555208, Spelare_939910, Spelare_973205, Spelare_760386, Spelare_373586, Spelare_936744, Oyuncu_260523, Oyuncu_645101, Oyuncu_870542,
        Oyuncu_428493, Oyuncu_928790, Oyuncu_323071, Oyuncu_380336, Oyuncu_995748, Oyuncu_549276, Oyuncu_632290
        """),
    ];

    /// <summary>So many of them, by chance.</summary>
    public static string[] GetBotNames(int count)
    {
        // The whole list is copied into a new array, because the shuffle below reorders what it is
        // given, while BOT_NAMES is immutable and shared by all calls. The copy costs one array of
        // the list's full length per call, even when only a few names are wanted. Entries are
        // taken over as they stand, without a check for equal ones: "Noodle", "Kiwi" and "Luna",
        // for example, are in the block of first names and again in the block of invented ones, so
        // one result can hold such a name twice.
        string[] names = [.. BOT_NAMES];
        // Reorders the array in place; no result is taken from the call. It has to come before the
        // cut below, since the list stands in blocks: unshuffled, a count of 3 would give Ada,
        // Adrian and Agnes every time, and a small count would never get past the first block.
        // Shuffling the whole array, instead of drawing a random entry for each opponent, also
        // means that no position of the list is used twice in one result.
        Utils.Shuffle(names);
        // The first names of the shuffled copy, as a new array that belongs to the caller. A count
        // below zero is raised to 0 and gives an empty array, where a range ending at -2 would
        // throw. There is no such limit at the upper end: a count above the length of BOT_NAMES
        // throws an ArgumentOutOfRangeException, so callers must stay within the list, and whoever
        // shortens the list lowers that bound. A count of 3 gives the entries at 0, 1 and 2.
        return names[..Math.Max(count, 0)];
    }

    /// <summary>
    /// Commas and line breaks both part names, so a block can be wrapped after any comma. "Ada,
    /// Adrian,", a line break and "Andrea" first give Ada, Adrian, an empty piece between comma and
    /// break, and Andrea; the empty piece is dropped and three names are left. Trimming takes off
    /// the space after a comma, and also a carriage return if the source has Windows line ends.
    /// Spaces inside a name stay, as in "Purple Ladybug". A name can therefore hold no comma, and
    /// one wrapped in its middle would become two.
    /// </summary>
    static string[] Split(string names) => names.Split([',', '\n'], StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries);
}
