namespace Tumblebox;

public interface IMainThreadDispatcher
{
    void Invoke(Action action, bool runImmediately);
}
