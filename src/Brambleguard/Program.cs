using Brambleguard;
using Engine;

SystemLibraries.AllowMissingIcu();
StandardStreams.EnsureOpen();
if (args.Contains("--help"))
{
    Console.WriteLine(ProgramOptions.Usage);
    return 0;
}

return ProgramOptions.Parse(args) is { } options ? Launcher.Start(options) : 2;
