using System.Security.Cryptography;
using System.Text;

namespace ContentBuilder;

/// <summary>
/// Brings a baked folder up to date with a content folder: makes what changed, removes what is gone, keeps the rest.
/// </summary>
public static class Builder
{
    /// <summary>A product uses several cores by itself; more products at once would only multiply the memory.</summary>
    private const int ProductsAtOnce = 2;

    public static IReadOnlyList<Mistake> Run(
        string contentFolder,
        string bakedFolder,
        params IReadOnlyList<IContentKind> kinds
    ) => Run(contentFolder, bakedFolder, cache: null, kinds);

    public static IReadOnlyList<Mistake> Run(
        string contentFolder,
        string bakedFolder,
        BakeCache? cache,
        params IReadOnlyList<IContentKind> kinds
    )
    {
        Directory.CreateDirectory(bakedFolder);
        using var folderLock = LockFolder(bakedFolder);
        var manifest = new BuildManifest(bakedFolder);
        var context = new BuildContext(contentFolder);

        var work = new List<(string Path, string Fingerprint, Product Product)>();
        foreach (var kind in kinds)
        {
            var code = CodeOf(kind);
            foreach (var product in kind.Plan(context))
                work.Add(($"{kind.Name}/{product.Path}", Fingerprint(code, product), product));
        }

        // With a mistake in the plan some products may be missing from it: then nothing is removed.
        if (!context.Mistakes.Any)
            manifest.KeepOnly(work.Select(w => w.Path));
        var outdated = work.FindAll(w => !manifest.IsMade(w.Path, w.Fingerprint));
        manifest.Forget(outdated.Select(w => w.Path));
        Parallel.ForEach(
            outdated,
            new ParallelOptions { MaxDegreeOfParallelism = ProductsAtOnce },
            w => context.Mistakes.Add(Make(w.Path, w.Fingerprint, w.Product))
        );
        manifest.Save();
        cache?.Trim();
        return context.Mistakes.All;

        Mistakes Make(string path, string fingerprint, Product product)
        {
            var mistakes = new Mistakes();
            var shared = product.IsSlow ? cache : null;
            var wasCached = false;
            manifest.Make(
                path,
                fingerprint,
                file =>
                {
                    wasCached = shared?.TryRead(fingerprint, file) == true;
                    if (!wasCached)
                        MakeProduct(product, path, file, mistakes);
                },
                mistakes
            );
            if (!wasCached && !mistakes.Any)
                shared?.Add(fingerprint, Path.Combine(bakedFolder, path));
            return mistakes;
        }
    }

    /// <summary>A failure that is no reported mistake stops the build, and names the product.</summary>
    private static void MakeProduct(Product product, string path, Stream file, Mistakes mistakes)
    {
        try
        {
            product.Make(file, mistakes);
        }
        catch (Exception failure)
        {
            throw new InvalidOperationException($"{path} cannot be made.", failure);
        }
    }

    private static string Fingerprint(string code, Product product) =>
        Hash([code, product.Path, product.Settings, .. product.Inputs.Select(i => $"{i.Name} {i.Hash}")]);

    /// <summary>
    /// The builder carries its own source text (see the project file): the part of a kind's folder stands for its code.
    /// </summary>
    private static string CodeOf(IContentKind kind)
    {
        var assembly = kind.GetType().Assembly;
        var files = assembly
            .GetManifestResourceNames()
            .Where(n => n.StartsWith($"code/{kind.Name}/", StringComparison.OrdinalIgnoreCase))
            .Order(StringComparer.Ordinal);
        return Hash(
            files.Select(n =>
            {
                using var text = new StreamReader(assembly.GetManifestResourceStream(n)!);
                return text.ReadToEnd();
            })
        );
    }

    private static string Hash(IEnumerable<string> parts) =>
        Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(string.Join('\n', parts))));

    /// <summary>A file lock, so that two builds into the same folder take turns.</summary>
    private static FileStream LockFolder(string folder)
    {
        while (true)
        {
            try
            {
                return new FileStream(
                    Path.Combine(folder, ".lock"),
                    FileMode.OpenOrCreate,
                    FileAccess.ReadWrite,
                    FileShare.None
                );
            }
            catch (IOException)
            {
                Thread.Sleep(50);
            }
        }
    }
}
