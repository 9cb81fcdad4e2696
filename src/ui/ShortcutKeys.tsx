import "./ShortcutKeys.css";
import { Fragment } from "react";

/** Keys pressed together, each in its cap. Their names are the same in every language. */
export function ShortcutKeys({ keys }: { keys: readonly string[] }) {
  return (
    <span className="shortcut-keys" role="img" aria-label={keys.join(" + ")}>
      {keys.map((key, index) => (
        <Fragment key={key}>
          {index > 0 && <span aria-hidden="true">+</span>}
          <kbd>{key}</kbd>
        </Fragment>
      ))}
    </span>
  );
}
