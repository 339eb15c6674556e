using Brambleguard;
using Engine;

SystemLibraries.AllowMissingIcu();
StandardStreams.EnsureOpen();
return ProgramOptions.Parse(args) is { } options ? Launcher.Start(options) : ProgramOptions.PrintUsage();
