import type { ComponentProps } from "react";
import { Button } from "../../ui/Button";

interface CardButtonProps extends ComponentProps<typeof Button> {
  /** What the card is about. All cards have the same buttons: by ear each says whose it is. */
  of: string;
  children: string;
}

export function CardButton({ of, children, ...button }: CardButtonProps) {
  return (
    <Button small aria-label={`${of} · ${children}`} {...button}>
      {children}
    </Button>
  );
}
