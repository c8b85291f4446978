using Tumblebox.Workshop;

switch (args)
{
    case ["models", .. var ids]:
        ToyShop.MakeModels(ids);
        return 0;
    case ["portraits", .. var ids]:
        Portraits.Make(ids);
        return 0;
    case ["icons", .. var names]:
        Icons.Make(names);
        return 0;
    case ["surfaces"]:
        Surfaces.Make();
        return 0;
    default:
        Console.Error.WriteLine("Use: workshop models [id ...]   makes the toys' models, templates and catalogue");
        return 1;
}
