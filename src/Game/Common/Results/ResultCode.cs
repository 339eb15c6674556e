namespace Base;

/// <summary>The result of an action that can be refused. A new instance means success.</summary>
public class ResultCode
{
    /// <summary>0 for success, otherwise mostly a reason for the refusal: see <see cref="Base.LogicCode"/>.</summary>
    public int LogicCode { get; private set; }

    /// <summary>The key of the text that tells players the reason.</summary>
    public string ReasonKey { get => field ?? $"logic_code_{LogicCode}"; init; }

    public ResultCode WithLogicCode(int code)
    {
        LogicCode = code;
        return this;
    }
}
