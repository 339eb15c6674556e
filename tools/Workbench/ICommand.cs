namespace Workbench;

/// <summary>One thing the workbench can do.</summary>
public interface ICommand
{
    string Name { get; }

    /// <summary>What stands behind the name, such as KEY OUT.png [--size WxH].</summary>
    string Usage { get; }

    /// <summary>One line that says what it is good for.</summary>
    string Help { get; }

    /// <returns>The exit code: 0 when all is well.</returns>
    int Run(Arguments arguments);
}
