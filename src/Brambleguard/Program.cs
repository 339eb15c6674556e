using Brambleguard;
using Engine;

SystemLibraries.DoWithoutCultures();
StandardFiles.Complete();
return ProgramOptions.Parse(args) is { } options ? Launcher.Start(options) : ProgramOptions.Explain();
