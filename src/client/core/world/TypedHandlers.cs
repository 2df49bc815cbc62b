namespace Zuvan;

public static class TypedHandlers
{
    extension(MessageDispatcher dispatcher)
    {
        /// <summary>Registers, for the rest of the run, a main handler that takes its message's own class.</summary>
        public void Handle<TMessage>(WorldMessageType type, Action<TMessage> handler)
            where TMessage : BaseWorldMessage =>
            dispatcher.RegisterHandler(type, message =>
            {
                if (handler.Alive && message is TMessage typed)
                    handler(typed);
            });
    }
}
