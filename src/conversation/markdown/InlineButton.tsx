import type { ComponentProps } from "react";

/** A button that breaks over lines with the text around it, which the browser's own cannot. */
export function InlineButton({ onClick, ...button }: ComponentProps<"span">) {
  return (
    // biome-ignore lint/a11y/useSemanticElements: a `button` is always one box
    <span
      {...button}
      role="button"
      tabIndex={0}
      onClick={onClick}
      onKeyDown={(event) => {
        if (event.key !== "Enter" && event.key !== " ") return;
        event.preventDefault();
        event.currentTarget.click();
      }}
    />
  );
}
