namespace Tumblebox.Engine;

/// <summary>Something that takes several frames. A routine can yield it to wait for its end.</summary>
public interface IOperation
{
    bool isDone { get; }

    /// <summary>Once a frame until it is done, if it was handed to <see cref="Operations"/>.</summary>
    void Poll() { }
}
