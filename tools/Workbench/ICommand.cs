namespace Workbench;

/// <summary>A command of the Workbench.</summary>
public interface ICommand
{
    string Name { get; }

    /// <summary>The arguments, such as KEY OUT.png [--size WxH].</summary>
    string Usage { get; }

    /// <summary>What the command does, for the list of all commands.</summary>
    string Help { get; }

    /// <summary>Runs the command.</summary>
    /// <returns>The exit code: 0 if the command has succeeded and found no errors.</returns>
    int Run(Arguments arguments);
}
