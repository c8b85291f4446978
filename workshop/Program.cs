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
    default:
        Console.Error.WriteLine("""
            Use: workshop models [id ...]   makes the toys' models, templates and catalogue
                 workshop levels            makes all levels; needs the models
                 workshop validate          says what is wrong with the levels
            """);
        return 1;
}
