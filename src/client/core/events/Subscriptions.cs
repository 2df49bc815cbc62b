namespace Zuvan;

/// <summary>Subscriptions that end with their component, so that it has nothing to undo when it is destroyed.</summary>
public static class Subscriptions
{
    extension(Component listener)
    {
        /// <summary>Client events, delivered to the component's "OnEvent".</summary>
        public void Listen(params ReadOnlySpan<string> eventNames)
        {
            foreach (string eventName in eventNames)
                ZuvanEventSystem.RegisterEvent(eventName, listener);
        }

        /// <summary>A client event whose arguments do not matter.</summary>
        public void Listen(string eventName, Action handler) => ZuvanEventSystem.RegisterEvent(eventName, listener, handler);

        /// <summary>A client event and its arguments.</summary>
        public void Listen(string eventName, Action<string[]> handler) =>
            ZuvanEventSystem.RegisterEvent(eventName, listener, handler);

        /// <summary>The server's extension messages of one subtype.</summary>
        public Subscription ListenToServer(string extensionType, ExtensionMessageHandler handler) =>
            Subscribe(NetworkAPI.ExtensionHandlers, extensionType, handler, listener);

        /// <summary>The definitions server's answers of one kind. The place to call it is "ClientReady".</summary>
        public void ListenForDefinitions(string kind, ExtensionMessageHandler handler)
        {
            ZuvanNetworkHelper helper = ZuvanClient.Required.NetworkHelper;
            helper.RegisterPrefabMessageHandler(kind, handler);
            listener.AtTeardown(() => helper.RemovePrefabMessageHandler(kind, handler));
        }

        /// <summary>Each load of a scene before the world, which is when a manager drops what was the last character's.</summary>
        public void ListenForLeavingWorld(Action handler) => Scenes.Loaded.Add(listener, scene =>
        {
            if (ClientAPI.IsOutsideWorld(scene))
                handler();
        });

        /// <summary>Changes of one property of a node, from now on. Without a node there is nothing to hear.</summary>
        public Subscription Watch(ZuvanObjectNode? node, string propName, PropertyChangeEventHandler handler) =>
            node is null ? default : Subscribe(node.PropertyChangeHandlers, propName, handler, listener);

        /// <inheritdoc cref="Watch(Component, ZuvanObjectNode, string, PropertyChangeEventHandler)"/>
        public Subscription Watch(ZuvanObjectNode? node, string propName, Action handler) =>
            listener.Watch(node, propName, (_, _) => handler());

        /// <summary>Changes of one property of a node to another value. The server repeats some with each report.</summary>
        public void WatchValue(ZuvanObjectNode node, string propName, Action changed)
        {
            object? known = node.Properties.GetValueOrDefault(propName);
            listener.Watch(node, propName, () =>
            {
                object? value = node.Properties.GetValueOrDefault(propName);
                if (Equals(value, known))
                    return;
                known = value;
                changed();
            });
        }

        /// <summary>Changes of one property of any node. A handler that fails keeps nothing from the others.</summary>
        public Subscription WatchAll(string propName, Action<ZuvanObjectNode> handler)
        {
            return Subscribe(ClientAPI.WorldManager.ObjectPropertyChangeHandlers, propName, (node, _) => Handle(node), listener);

            void Handle(ZuvanObjectNode node)
            {
                try
                {
                    handler(node);
                }
                catch (Exception fault)
                {
                    ZuvanLogger.LogError($"Exception OnPropertyChange {propName}: {fault}");
                }
            }
        }

        /// <summary>Changes of one property of the player, whichever node is the player's at the time.</summary>
        public Subscription WatchPlayer(string propName, Action<ZuvanPlayer> handler) => listener.WatchAll(propName, node =>
        {
            if (node is ZuvanPlayer player)
                handler(player);
        });

        /// <summary>Once for each player that has a body in the world, also for one that is there already.</summary>
        public void WhenPlayerArrives(Action<ZuvanPlayer> handler)
        {
            ZuvanPlayer? known = null;
            listener.StartRoutine(Routine.Every(0, () =>
            {
                ZuvanPlayer? before = known;
                known = ZuvanClient.Instance is null ? null : ClientAPI.GetPlayerObject();
                if (known is not null && known != before)
                    handler(known);
            }));
        }

        /// <summary>As <see cref="WatchPlayer"/>, and at once if the player has the property already.</summary>
        public void FollowPlayer(string propName, Action<ZuvanPlayer> handler)
        {
            if (ZuvanClient.Instance is null)
                return;
            listener.WatchPlayer(propName, handler);
            if (ClientAPI.GetPlayerObject() is { } player && player.PropertyExists(propName))
                handler(player);
        }
    }

    static Subscription Subscribe<THandler>(HandlerTable<string, THandler> table, string key, THandler handler, Component owner)
        where THandler : Delegate
    {
        table.Add(key, handler, owner);
        return new(() => table.Remove(key, handler));
    }
}

/// <summary>Worth keeping only to stop listening before the component ends, as when the target changes.</summary>
public readonly struct Subscription(Action end)
{
    public void End() => end?.Invoke();
}
