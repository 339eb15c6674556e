namespace AssetLoad;

/// <summary>The tables of one feature, which are loaded together.</summary>
public interface IConfigData<TSelf>
    where TSelf : class, IConfigData<TSelf>
{
    /// <summary>
    /// Reads the tables. This may run on another thread, and must therefore use nothing but the content files.
    /// </summary>
    static abstract TSelf Load(Content content);
}
