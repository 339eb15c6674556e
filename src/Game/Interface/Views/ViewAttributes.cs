namespace ScreenNavigator;

/// <summary>Registers a view under its key.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public abstract class ViewAttribute(Enum key, Func<View> make) : Attribute
{
    public Enum Key => key;

    public Func<View> Make => make;

    /// <summary>
    /// Whether a click that comes while another modal opens or closes still opens this one afterwards. For other modals
    /// such a click is ignored. Set for rewards, news, questions and all modals that can open without a click, which must
    /// not get lost: clicks beside them do nothing in the first moment.
    /// </summary>
    public bool IsQueued { get; init; }
}

/// <summary>Registers a screen, like <see cref="ModalViewAttribute{T}"/>.</summary>
public sealed class ScreenViewAttribute<T>(ScreenType key) : ViewAttribute(key, static () => new T())
    where T : Screen, new();

/// <summary>Registers a modal: <c>[assembly: ModalView&lt;ModalSetting&gt;(ModalType.modal_setting)]</c>.</summary>
public sealed class ModalViewAttribute<T>(ModalType key) : ViewAttribute(key, static () => new T())
    where T : Modal, new();

/// <summary>Registers an activity, like <see cref="ModalViewAttribute{T}"/>.</summary>
public sealed class ActivityViewAttribute<T>(ActivityType key) : ViewAttribute(key, static () => new T())
    where T : Activity, new();

/// <summary>Registers a sheet, like <see cref="ModalViewAttribute{T}"/>.</summary>
public sealed class SheetViewAttribute<T>(SheetType key) : ViewAttribute(key, static () => new T())
    where T : Sheet, new();
