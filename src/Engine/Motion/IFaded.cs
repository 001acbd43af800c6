namespace Engine;

/// <summary>Something that authored motions fade.</summary>
internal interface IFaded
{
    float Alpha { get; set; }
}

/// <summary>Something that authored motions colour.</summary>
internal interface ITinted
{
    Color Color { get; set; }
}
