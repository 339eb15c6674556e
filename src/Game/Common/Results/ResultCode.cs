namespace Base;

/// <summary>What became of an action that can be refused. A new one says success.</summary>
public class ResultCode
{
    /// <summary>0 for success, otherwise the reason; the reasons stand in <see cref="Base.LogicCode"/>.</summary>
    public int LogicCode { get; private set; }

    /// <summary>The text that tells players the reason.</summary>
    public string ReasonKey { get => field ?? $"logic_code_{LogicCode}"; init; }

    public ResultCode WithLogicCode(int code)
    {
        LogicCode = code;
        return this;
    }
}
