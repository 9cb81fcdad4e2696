import { type ComponentProps, Suspense } from "react";
import { useTranslate } from "../../language/useTranslate";
import { lazyScreen } from "../../lib/lazy";

const PendingMessageCard = lazyScreen(
  () => import("../prepared"),
  (module) => module.PendingMessageCard,
);

const ResponseCard = lazyScreen(
  () => import("../prepared"),
  (module) => module.ResponseCard,
);

/** A message of the person's own that is on its way. Its words are there at once, whatever else is still to come. */
export function OwnPendingMessage(props: ComponentProps<typeof PendingMessageCard>) {
  const t = useTranslate();
  const words = (
    <article className="message" aria-label={t("전송 중인 메시지")}>
      <span className="message-gutter" />
      <p className="message-content">{props.message.text}</p>
    </article>
  );
  return (
    <Suspense fallback={words}>
      <PendingMessageCard {...props} />
    </Suspense>
  );
}

/** What a command has answered to the person alone. */
export const OwnResponse = (props: ComponentProps<typeof ResponseCard>) => (
  <Suspense>
    <ResponseCard {...props} />
  </Suspense>
);
