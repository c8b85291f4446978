namespace Tumblebox.Engine;

public sealed class ResourceLoad<T> : IOperation where T : class
{
    public bool isDone { get; internal set; }
    public T? result { get; internal set; }
}
