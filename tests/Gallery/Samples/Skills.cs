/*
 * Draws contact sheets of skills, bow skills and arrow flights, one cell for each Scene, and one
 * ordinary sample of skills cast automatically. Skills, BowSkills and Flights turn game data into
 * lists of scenes, each with a title, a start action and the moment to capture. Draw plays them
 * one after another in a single game on the training ground and copies a cut of each picture into
 * the sheet. As the scenes share that game, Draw clears the field before each.
 */
using System.Numerics;
using Engine;
using Game;
using Game.Battle;
using Game.Tests;
using SkiaSharp;

namespace Gallery;

internal sealed class SkillSamples : SampleSet
{
    private const int Columns = 5;
    /// <summary>
    /// The part of the picture that is copied. It is twice as wide as high, like Cell, so scaling
    /// it down by 0.4 keeps the shapes; change both together.
    /// </summary>
    private static readonly SKRect Field = SKRect.Create(0, 130, 1000, 500);
    private static readonly SKSizeI Cell = new(400, 200);

    public override IEnumerable<Sample> Samples =>
        [
            Sheet("skills that strike", () => Skills(buffs: false)),
            Sheet("skills at their top level", () => Skills(buffs: false, SkillLevels.SecondUpgradeLevel)),
            Sheet("skills that buff", () => Skills(buffs: true)),
            Sheet("skills of bows", () => BowSkills()),
            Sheet("flights of arrows", Flights),
            new(
                "situations/skills on auto",
                game =>
                {
                    DB_PlayerGameData.Ins.onAutoSkill.Value = 1;
                    // A cooldown above zero shows that the skill has been cast, so the picture
                    // falls shortly after an automatic cast.
                    game.Until(() => Battlefield.Instance.player.Skills.Cooldown(3) > 0, 30);
                }
            )
            {
                Seconds = 0.3f,
            },
        ];

    /// <summary>
    /// The setup does nothing, as the work is done in Sheet. The scenes come as a function, so the
    /// skill tables are read when the sheet is drawn and not when the samples are listed.
    /// </summary>
    private static Sample Sheet(string name, Func<List<Scene>> scenes) =>
        new("effects/" + name, _ => { }) { Player = Players.Fresh, Sheet = game => Draw(game, scenes()) };

    /// <summary>
    /// The filter reads as (skillType == Buff) == buffs, so false keeps every row that is not a
    /// buff. Row indices start at 0 and skill numbers at 1: index 4 sets skillLevel[4] and casts
    /// skill 5.
    /// </summary>
    private static List<Scene> Skills(bool buffs, int level = 0) =>
        [
            .. ArrowData
                .skillArrowItemDatas.Where(row => row.skillType == Skill_info_type.Buff == buffs)
                .Select(row => new Scene(
                    $"{row.Index + 1} {Texts.Get(row.NameTerm)}",
                    target =>
                    {
                        DB_PlayerGameData.Ins.skillLevel[row.Index].Value = level;
                        SkillCaster.Instance.CastSkill(row.Index + 1, target);
                    },
                    buffs ? 0.3f : SecondsToHeight(row.Index + 1)
                )),
        ];

    /// <summary>
    /// A skill that summons a spirit does not go through SkillCaster. Its picture waits one attack
    /// interval and 0.1 s more, so that the spirit has had time to attack. The others are caught at
    /// 0.12 s without an arrow and at 0.3 s with one.
    /// </summary>
    private static List<Scene> BowSkills() =>
        [
            .. Assets
                .Get<SkillRecipes>()
                .bows.Select(recipe =>
                    ArrowData.weaponSkillDatas[recipe.number] is StackSummonSkillData summon
                        ? new Scene("a spirit", _ => Summon(summon), summon.summonAttackInterval + 0.1f)
                        : new Scene(
                            $"bow skill {recipe.number}",
                            target =>
                                SkillCaster.Instance.Start(
                                    Cast.OfBowSkill(ArrowData.weaponSkillDatas[recipe.number]),
                                    target
                                ),
                            recipe.arrow == null ? 0.12f : 0.3f
                        )
                ),
        ];

    private static void Summon(StackSummonSkillData summon) =>
        Battlefield.Instance.player.Object.InChildren<SylphidSpirit>()!.Summon(summon);

    /// <summary>One film strip a row: what sticks, stays or moves on after a hit.</summary>
    private static List<Scene> Flights()
    {
        (string Title, Action<Enemy> Start, float[] Moments)[] films =
        [
            ("Rock Splitter", target => SkillCaster.Instance.CastSkill(5, target), [0.15f, 0.3f, 0.4f, 0.55f, 0.75f]),
            ("Pincushion", target => SkillCaster.Instance.CastSkill(19, target), [0.25f, 0.35f, 0.5f, 0.8f, 1.1f]),
            ("Pincushion, deadly", KillWithBarbs, [0.25f, 0.35f, 0.5f, 0.8f, 1.1f]),
            (
                "Shooting Star",
                target => SkillCaster.Instance.CastSkill(13, target),
                [0.283f, 0.3f, 0.317f, 0.333f, 0.35f]
            ),
            ("plain arrow", ShootPlain, [0.317f, 0.333f, 0.35f, 0.367f, 0.383f]),
            ("focused sub-arrows", ShootFocused, [0.1f, 0.2f, 0.3f, 0.4f, 0.5f]),
        ];
        // Each film has five moments, as many as there are Columns, and that alone keeps a film on
        // its own row. The six films make 30 scenes. Every scene starts its shot afresh and plays
        // up to its moment.
        return
        [
            .. films.SelectMany(film =>
                film.Moments.Select(moment => new Scene(
                    $"{film.Title}, {moment} s",
                    film.Start,
                    moment,
                    TrailPoints: 2
                ))
            ),
        ];

        static void KillWithBarbs(Enemy target)
        {
            // Draw places targets with a health of 1e30, so it is cut to 1 here to let the barbs
            // kill.
            target.monsterEntity.Stats.hp = 1;
            SkillCaster.Instance.CastSkill(19, target);
        }

        static void ShootPlain(Enemy target) =>
            AttackSystem.Instance.Fire(BowArrows.Plain, Battlefield.Instance.player.View.BowPoint, target);

        static void ShootFocused(Enemy target)
        {
            // The two arrows start 0.4 above and below the bow point and fly at the same target,
            // which keeps their paths apart.
            var bow = Battlefield.Instance.player.View.BowPoint;
            foreach (var side in (float[])[-0.4f, 0.4f])
                AttackSystem.Instance.Fire(
                    Templates.Find("battle/arrows/FocusedSubArrow")!,
                    bow + new Vector2(0, side),
                    target,
                    new Launch { Scale = 1.5f }
                );
        }
    }

    /// <summary>
    /// Gives the time after the cast at which a skill is best seen. Numbers listed here never reach
    /// the recipe lookup; any other skill must have a recipe, because the last arm uses it without
    /// a null check.
    /// </summary>
    private static float SecondsToHeight(int skill) =>
        skill switch
        {
            16 or 39 => 0.3f,
            46 or 30 => 0.52f,
            24 => 0.82f,
            3 or 29 => 0.65f,
            41 => 1.4f,
            11 or 12 or 26 or 18 => 0.7f,
            50 or 28 or 44 => 0.22f,
            _ => SkillRecipes.OfSkill(skill)!.arrow == null ? 0.5f : 0.45f,
        };

    private static SKBitmap Draw(TestGame game, List<Scene> scenes)
    {
        TrainingGround.Clear(game);
        game.Get<Canvas>("hud").Enabled = false;
        // The row count is rounded up: 30 scenes give 34 / 5 = 6 rows, and 31 give 7. The bitmap
        // is returned undisposed, so it belongs to the caller.
        var sheet = new SKBitmap(Columns * Cell.Width, (scenes.Count + Columns - 1) / Columns * Cell.Height);
        using var canvas = new SKCanvas(sheet);
        using var font = new SKFont { Size = 16 };
        using var ink = new SKPaint { Color = SKColors.Black, IsAntialias = true };
        foreach (var (index, scene) in scenes.Index())
        {
            // Monsters, stage and attack are reset and a second passes, so that what the former
            // scene left behind does not show in this one.
            SpawnManager.DisableAllMonsters();
            GlobalEventModule.EmitEvent(StageEvent.Restarted);
            Battlefield.Instance.player.ForceStopAttack();
            game.Seconds(1);
            var middle = CameraController.Position.X;
            // The targets stand 0.6, 1.5 and 2.4 right of the camera, the middle one 0.5 higher.
            // Their huge health keeps them standing under any of these skills. They must exist
            // before the search and before Living[0] is read.
            for (var i = 0; i < 3; i++)
                TrainingGround.Place(middle + 0.6f + i * 0.9f, -1.45f + i % 2 * 0.5f, i, health: 1e30);
            AttackSystem.Instance.SearchCloseMonster();
            scene.Start(Monsters.Living[0]);
            // Trails are recorded as they are drawn.
            game.Seconds(scene.Seconds - scene.TrailPoints * 0.05f);
            for (var i = 0; i < scene.TrailPoints; i++)
            {
                // This picture is made only for the drawing that records a trail point, and is
                // thrown away at once.
                game.Picture().Dispose();
                game.Seconds(0.05f);
            }
            using var picture = game.Picture();
            // Cells fill row by row: index 7 lands in column 2 of row 1, at 800, 200.
            var cell = SKRect.Create(
                index % Columns * Cell.Width,
                index / Columns * Cell.Height,
                Cell.Width,
                Cell.Height
            );
            canvas.DrawBitmap(picture, Field, cell, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
            canvas.DrawText(scene.Title, cell.Left + 6, cell.Top + 18, SKTextAlign.Left, font, ink);
        }
        return sheet;
    }

    /// <summary>
    /// Seconds counts from Start to the picture, and TrailPoints is the number of extra drawings
    /// made on the way.
    /// </summary>
    private sealed record Scene(string Title, Action<Enemy> Start, float Seconds, int TrailPoints = 1);
}
