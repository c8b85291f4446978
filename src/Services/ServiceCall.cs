namespace Tumblebox.Services;

/// <summary>
/// A question to a service outside the game. It answers after a while, or fails, as <see cref="ServiceSettings"/> say: look at it
/// every frame, or yield it in a routine.
/// </summary>
public sealed class ServiceCall : IOperation
{
    const double LATENCY = 0.05;
    internal const double SLOW_LATENCY = 8;

    readonly ServiceCondition m_condition;
    readonly double m_answersAt;

    internal ServiceCall(string service)
    {
        m_condition = ServiceSettings.GetNetworkCondition(service);
        m_answersAt = Time.sinceStart + (m_condition == ServiceCondition.SLOW ? SLOW_LATENCY : LATENCY);
    }

    public bool isDone => Time.sinceStart >= m_answersAt;
    public bool hasSucceeded => isDone && m_condition is ServiceCondition.WORKING or ServiceCondition.SLOW;
}
