namespace ScreenNavigator;

/// <summary>Makes a view known under its key.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public abstract class ViewAttribute(Enum key, Func<View> make) : Attribute
{
    public Enum Key => key;

    public Func<View> Make => make;

    /// <summary>
    /// Whether it waits for its turn even when a tap asked for it too early: rewards, news and questions must not get
    /// lost.
    /// </summary>
    public bool Waits { get; init; }
}

/// <summary>Makes a screen known, like <see cref="ModalViewAttribute{T}"/>.</summary>
public sealed class ScreenViewAttribute<T>(ScreenType key) : ViewAttribute(key, static () => new T())
    where T : Screen, new();

/// <summary>Makes a modal known: <c>[assembly: ModalView&lt;ModalSetting&gt;(ModalType.modal_setting)]</c>.</summary>
public sealed class ModalViewAttribute<T>(ModalType key) : ViewAttribute(key, static () => new T())
    where T : Modal, new();

/// <summary>Makes an activity known, like <see cref="ModalViewAttribute{T}"/>.</summary>
public sealed class ActivityViewAttribute<T>(ActivityType key) : ViewAttribute(key, static () => new T())
    where T : Activity, new();

/// <summary>Makes a sheet known, like <see cref="ModalViewAttribute{T}"/>.</summary>
public sealed class SheetViewAttribute<T>(SheetType key) : ViewAttribute(key, static () => new T())
    where T : Sheet, new();
