using Tumblebox;
using Tumblebox.Engine;

new WindowHost("Tumblebox").Run(GameStart.Run);
