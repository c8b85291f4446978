using Tumblebox.Engine;

new WindowHost("Tumblebox").Run(static () => { });
