using Workbench;

ICommand[] commands =
[
    new PictureCommand(),
    new TryCommand(),
    new StripCommand(),
    new GalleryCommand(),
    new MissingPicturesCommand(),
    new MissingTextsCommand(),
    new FightCommand(),
    new PlayCommand(),
    new RingsCommand(),
    new WriteStagesCommand(),
    new MeasureCommand(),
    new KillSavesCommand(),
    new MonkeyCommand(),
    new ClicksCommand(),
    new PrepareCommand(),
    new TutorialCommand(),
    new NewcomersCommand(),
    new LeaksCommand(),
];

var command = commands.FirstOrDefault(command => command.Name == args.FirstOrDefault());
if (command is null)
{
    Console.WriteLine("Workbench: commands that draw, play, test and measure the game.\n");
    foreach (var listed in commands)
    {
        Console.WriteLine($"  {listed.Name} {listed.Usage}\n      {listed.Help}");
    }

    return args.Length == 0 ? 0 : 2;
}

try
{
    var arguments = new Arguments(args[1..]);
    var exitCode = command.Run(arguments);
    if (arguments.UnusedOptions.Count > 0)
    {
        Console.Error.WriteLine($"Without effect: --{string.Join(" --", arguments.UnusedOptions)}");
    }

    return exitCode;
}
catch (UsageException error)
{
    Console.Error.WriteLine($"{error.Message}\nUsage: {command.Name} {command.Usage}");
    return 2;
}
