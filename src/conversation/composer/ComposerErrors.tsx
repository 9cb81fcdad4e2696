/*
 * Shows the composer's errors, each in its own callout, so several can stand at once.
 */
import { Callout } from "../../ui/Callout";
import { useComposerState } from "./composer";

/**
 * Names of fields in the composer state, in the order their callouts appear; `as const` keeps them
 * literal, so `state[source]` can be type-checked.
 */
const sources = ["mentionError", "error", "commandError", "editError"] as const;

export function ComposerErrors() {
  return sources.map((source) => <ComposerError key={source} source={source} />);
}

function ComposerError({ source }: { source: (typeof sources)[number] }) {
  const text = useComposerState((state) => state[source]);
  if (text === undefined) return null;
  return (
    <Callout kind="danger" className="message-composer-error">
      {text}
    </Callout>
  );
}
