namespace Workbench;

/// <summary>A command of the Workbench.</summary>
public interface ICommand
{
    string Name { get; }

    /// <summary>The arguments, such as KEY OUT.png [--size WxH].</summary>
    string Usage { get; }

    /// <summary>What the command does, for the list of all commands.</summary>
    string Help { get; }

    /// <returns>The exit code, which is 0 if everything is right.</returns>
    int Run(Arguments arguments);
}
