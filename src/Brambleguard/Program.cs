using Brambleguard;
using Engine;

SystemLibraries.DoWithoutCultures();
return ProgramOptions.Parse(args) is { } options ? Launcher.Start(options) : ProgramOptions.Explain();
