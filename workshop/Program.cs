using Tumblebox.Workshop;

switch (args)
{
    case ["all"]:
        ToyShop.MakeModels([]);
        LevelShop.MakeLevels();
        Studio.Run(() =>
        {
            Portraits.Make([]);
            Portraits.FillShelves();
            Icons.Make([]);
            Surfaces.Make();
            Scenery.Make([]);
            Badges.Make();
        });
        return SoundKit.Make();
    case ["models", .. var ids]:
        ToyShop.MakeModels(ids);
        return 0;
    case ["portraits", .. var ids]:
        Studio.Run(() => Portraits.Make(ids));
        return 0;
    case ["icons", .. var names]:
        Studio.Run(() => Icons.Make(names));
        return 0;
    case ["shelves"]:
        Portraits.FillShelves();
        return 0;
    case ["badges"]:
        Studio.Run(Badges.Make);
        return 0;
    case ["surfaces"]:
        Surfaces.Make();
        return 0;
    case ["scenery", .. var names]:
        Studio.Run(() => Scenery.Make(names));
        return 0;
    case ["sounds"]:
        return SoundKit.Make();
    case ["levels"]:
        LevelShop.MakeLevels();
        return 0;
    case ["validate"]:
        return LevelInspector.Inspect() ? 0 : 1;
    case ["gallery", .. var page]:
        Gallery.Run(page.FirstOrDefault());
        return 0;
    default:
        Console.Error.WriteLine("""
            Use: workshop all                   makes everything below, in this order
                 workshop models [id ...]       the toys' models, templates and catalogue
                 workshop levels                all levels; needs the models
                 workshop portraits [id ...]    the toys' pictures; needs the models
                 workshop shelves               the same for the game of shelves; needs the portraits
                 workshop badges                the badges of teams
                 workshop icons [name ...]      the interface's pictures
                 workshop surfaces              floors and grounds of the board
                 workshop scenery [name ...]    the pictures of the loading screen, home and the regions of boards
                 workshop sounds                sounds and music; needs python3 with scipy, and oggenc
                 workshop validate              says what is wrong with the levels
                 workshop gallery [page]        shows looks, widgets, popups, sounds, effects, toys and texts
            Pictures are drawn in a hidden window (without a screen: xvfb-run) and packed by pngquant and ImageMagick.
            """);
        return 1;
}
