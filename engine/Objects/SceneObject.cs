using System.Numerics;

namespace Festival.Engine;

/// <summary>
/// A named place in the tree of a scene, with a transform and components.
/// An object without a parent is loose: it sleeps until it is put into a scene, so whole trees can be built before they wake.
/// </summary>
public sealed class SceneObject
{
    private readonly List<SceneObject> _children = [];
    private readonly List<Component> _components = [];
    private readonly bool _isRoot;
    private bool _activeSelf = true, _isWaking;
    private Vector3 _localPosition;
    private Quaternion _localRotation = Quaternion.Identity;
    private Vector3 _localScale = Vector3.One;
    private Matrix4x4 _worldMatrix;
    private bool _isMoved = true;

    public SceneObject(string name = "Object", SceneObject? parent = null)
    {
        Name = name;
        if (parent != null)
            SetParent(parent);
    }

    internal SceneObject(string name, bool isRoot)
    {
        Name = name;
        _isRoot = isRoot;
        IsActive = isRoot;
    }

    public string Name { get; set; }
    public int Layer { get; set; }
    public SceneObject? Parent { get; private set; }
    public IReadOnlyList<SceneObject> Children => _children;
    public IReadOnlyList<Component> Components => _components;

    /// <summary>False once destroyed; whoever keeps a reference asks before using it.</summary>
    public bool IsAlive { get; private set; } = true;

    /// <summary>The object's own switch.</summary>
    public bool ActiveSelf => _activeSelf;

    /// <summary>Switched on itself and in all its ancestors, inside a scene.</summary>
    public bool IsActive { get; private set; }

    /// <summary>What this object is on the canvas, if it stands there.</summary>
    public Widget? Widget { get; private set; }

    internal Widget RequireWidget() => Widget ?? throw new InvalidOperationException($"{Path} stands on no canvas: it has no widget.");

    public string Path => Parent == null ? Name : $"{Parent.Path}/{Name}";
    public SceneObject Root => Parent == null ? this : Parent.Root;

    public Vector3 LocalPosition { get => _localPosition; set { _localPosition = value; MarkMoved(); } }
    public Quaternion LocalRotation { get => _localRotation; set { _localRotation = value; MarkMoved(); } }
    public Vector3 LocalScale { get => _localScale; set { _localScale = value; MarkMoved(); } }

    public Vector3 Position
    {
        get => WorldMatrix.Translation;
        set => LocalPosition = Parent == null ? value : Vector3.Transform(value, Inverse(Parent.WorldMatrix));
    }

    public Quaternion Rotation
    {
        get => Parent == null ? _localRotation : Quaternion.Normalize(Parent.Rotation * _localRotation);
        set => LocalRotation = Parent == null ? value : Quaternion.Normalize(Quaternion.Inverse(Parent.Rotation) * value);
    }

    /// <summary>The way the object faces: +z of its own axes.</summary>
    public Vector3 Forward => Vector3.Transform(Vector3.UnitZ, Rotation);

    public Matrix4x4 WorldMatrix
    {
        get
        {
            if (_isMoved)
            {
                var local = Matrix4x4.CreateScale(_localScale) * Matrix4x4.CreateFromQuaternion(_localRotation);
                local.Translation = _localPosition;
                _worldMatrix = Parent == null ? local : local * Parent.WorldMatrix;
                _isMoved = false;
            }
            return _worldMatrix;
        }
    }

    public Vector3 TransformPoint(Vector3 local) => Vector3.Transform(local, WorldMatrix);
    public Vector3 InverseTransformPoint(Vector3 world) => Vector3.Transform(world, Inverse(WorldMatrix));

    public void SetActive(bool active)
    {
        if (_activeSelf == active)
            return;
        _activeSelf = active;
        Parent?.Widget?.MarkLayout();
        RefreshActivity();
    }

    /// <param name="keepWorldPlace">Stay where it is on screen instead of keeping the place relative to the parent.</param>
    public void SetParent(SceneObject? parent, bool keepWorldPlace = false)
    {
        if (Parent == parent)
            return;
        for (var above = parent; above != null; above = above.Parent)
            if (above == this)
                throw new InvalidOperationException($"{Path} cannot be put into its own child {parent!.Path}.");

        var (position, rotation) = keepWorldPlace ? (Position, Rotation) : default;
        Parent?._children.Remove(this);
        Parent?.Widget?.MarkLayout();
        Parent = parent;
        parent?._children.Add(this);
        parent?.Widget?.MarkLayout();
        MarkMoved();
        if (keepWorldPlace)
            (Position, Rotation) = (position, rotation);
        RefreshActivity();
    }

    public T AddComponent<T>() where T : Component, new() => (T)AddComponent(new T());

    public Component AddComponent(Component component)
    {
        component.Object = this;
        _components.Add(component);
        Widget ??= component as Widget;
        if (IsActive)
        {
            bool wasWaking = _isWaking;
            _isWaking = true;
            component.RunAwake();
            _isWaking = wasWaking && IsActive;
            SyncComponents();
        }
        return component;
    }

    public T? GetComponent<T>() where T : class
    {
        for (int i = 0; i < _components.Count; i++)
            if (_components[i] is T found)
                return found;
        return null;
    }

    public T GetOrAddComponent<T>() where T : Component, new() => GetComponent<T>() ?? AddComponent<T>();

    public T? GetComponentInParent<T>() where T : class
    {
        for (var at = this; at != null; at = at.Parent)
            if (at.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    public T? GetComponentInChildren<T>(bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
            return null;
        if (GetComponent<T>() is { } own)
            return own;
        for (int i = 0; i < _children.Count; i++)
            if (_children[i].GetComponentInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>All components of a kind in this tree, in hierarchy order, added to <paramref name="found"/>.</summary>
    public void GetComponentsInChildren<T>(List<T> found, bool includeInactive = false) where T : class
    {
        if (!includeInactive && !IsActive)
            return;
        for (int i = 0; i < _components.Count; i++)
            if (_components[i] is T component)
                found.Add(component);
        for (int i = 0; i < _children.Count; i++)
            _children[i].GetComponentsInChildren(found, includeInactive);
    }

    public List<T> GetComponentsInChildren<T>(bool includeInactive = false) where T : class
    {
        var found = new List<T>();
        GetComponentsInChildren(found, includeInactive);
        return found;
    }

    /// <summary>The first object of this exact name below this one, depth first, inactive ones included.</summary>
    public SceneObject? Find(string name)
    {
        for (int i = 0; i < _children.Count; i++)
        {
            if (_children[i].Name == name)
                return _children[i];
            if (_children[i].Find(name) is { } found)
                return found;
        }
        return null;
    }

    public void SetLayerRecursively(int layer)
    {
        Layer = layer;
        for (int i = 0; i < _children.Count; i++)
            _children[i].SetLayerRecursively(layer);
    }

    public void Destroy()
    {
        if (!IsAlive)
            return;
        SetParent(null);
        // A scene's root is active without any parent.
        SetActive(false);
        DestroyTree();
    }

    /// <summary>Gives every component of this object the hooks that its present activity asks for.</summary>
    internal void SyncComponents()
    {
        // Whoever adds or switches something in Awake: nobody is on before all of the tree are awake.
        if (_isWaking)
            return;
        for (int i = 0; i < _components.Count; i++)
        {
            var component = _components[i];
            bool on = IsActive && component.Enabled && component.IsAwake;
            if (on && !component.IsOn)
                component.RunEnable();
            else if (!on && component.IsOn)
                component.RunDisable();
        }
    }

    // Three passes, because hooks look at other objects and may switch them: first the flags, then all Awake, then the rest.
    private void RefreshActivity()
    {
        bool active = _activeSelf && (_isRoot || Parent is { IsActive: true });
        if (IsActive == active)
            return;
        MarkActivity(active);
        if (active)
            WakeTree();
        SyncTree();
    }

    private void MarkActivity(bool parentActive)
    {
        _isWaking = IsActive = parentActive && _activeSelf;
        for (int i = 0; i < _children.Count; i++)
            _children[i].MarkActivity(IsActive);
    }

    private void WakeTree()
    {
        if (!IsActive)
            return;
        for (int i = 0; i < _components.Count; i++)
            if (!_components[i].IsAwake)
                _components[i].RunAwake();
        for (int i = 0; i < _children.Count; i++)
            _children[i].WakeTree();
    }

    private void SyncTree()
    {
        _isWaking = false;
        SyncComponents();
        for (int i = 0; i < _children.Count; i++)
            _children[i].SyncTree();
    }

    private void DestroyTree()
    {
        IsAlive = false;
        for (int i = _children.Count - 1; i >= 0; i--)
            _children[i].DestroyTree();
        for (int i = _components.Count - 1; i >= 0; i--)
            _components[i].RunDestroy();
    }

    private void MarkMoved()
    {
        if (!_isMoved)
            MarkTreeMoved();
    }

    private void MarkTreeMoved()
    {
        _isMoved = true;
        for (int i = 0; i < _children.Count; i++)
            _children[i].MarkMoved();
    }

    private static Matrix4x4 Inverse(Matrix4x4 matrix) => Matrix4x4.Invert(matrix, out var inverse) ? inverse : Matrix4x4.Identity;
}
