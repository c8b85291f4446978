namespace Tumblebox.Workshop;

/// <summary>How fast a scripted player looks and drags.</summary>
enum Speed { QUICK, ORDINARY, SLOW }
