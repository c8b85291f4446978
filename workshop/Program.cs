using Tumblebox.Workshop;

switch (args)
{
    case ["models", .. var ids]:
        ToyShop.MakeModels(ids);
        return 0;
    default:
        Console.Error.WriteLine("Use: workshop models [id ...]   makes the toys' models, templates and catalogue");
        return 1;
}
