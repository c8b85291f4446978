using Tumblebox.Workshop;

switch (args)
{
    case ["models", .. var ids]:
        ToyShop.MakeModels(ids);
        return 0;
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
            Use: workshop models [id ...]   makes the toys' models, templates and catalogue
                 workshop levels            makes all levels; needs the models
                 workshop validate          says what is wrong with the levels
                 workshop gallery [page]    shows looks, widgets, popups, sounds, effects, toys and texts
            """);
        return 1;
}
