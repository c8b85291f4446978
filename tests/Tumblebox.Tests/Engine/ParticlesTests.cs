namespace Tumblebox.Tests;

public class ParticlesTests
{
    [Fact]
    public void EveryEffectCanBeReadAndThoseThatDoNotLoopEnd()
    {
        var host = new HeadlessHost();
        host.Start();
        var all = new List<Particles>();
        foreach (var file in Directory.GetFiles(Path.Combine(Folders.assets, "Effects"), "*.xml"))
        {
            var particles = new SceneObject(Path.GetFileName(file)).Add<Particles>();
            particles.effect = Path.GetFileNameWithoutExtension(file);
            particles.Play();
            Assert.True(particles.IsAlive(), $"{particles.name} shows nothing.");
            all.Add(particles);
        }
        Assert.NotEmpty(all);

        host.RunSeconds(1);
        foreach (var particles in all)
            particles.Stop();
        host.RunSeconds(6);
        Assert.All(all, particles => Assert.False(particles.IsAlive(), $"{particles.name} never ends."));
        Assert.Empty(host.errors);
    }

    [Fact]
    public void AHintEndsByItselfAndLoopsGoOnUntilTheyAreStopped()
    {
        var host = new HeadlessHost();
        host.Start();
        var hint = Play("hint");
        var magnet = Play("magnet");
        host.RunSeconds(1.5);
        Assert.True(hint.IsAlive());
        host.RunSeconds(2.5);
        Assert.False(hint.IsAlive());
        Assert.True(magnet.isEmitting);
        magnet.Stop(clear: true);
        Assert.False(magnet.IsAlive());
    }

    static Particles Play(string effect)
    {
        var particles = new SceneObject(effect).Add<Particles>();
        particles.effect = effect;
        particles.Play();
        return particles;
    }
}
