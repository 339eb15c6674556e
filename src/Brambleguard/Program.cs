using Brambleguard;

return ProgramOptions.Parse(args) is { } options ? Launcher.Start(options) : ProgramOptions.Explain();
