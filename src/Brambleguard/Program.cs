using Brambleguard;
using Engine;

try
{
    return Launcher.Start(ProgramOptions.Parse(args));
}
catch (Exception error) when (error is HostException or UsageException)
{
    Console.Error.WriteLine(error.Message);
    return error is UsageException ? 2 : 1;
}
