import type { ComponentProps } from "react";
import { type Language, translate } from "../language/translate";
import { ActionButton } from "./ActionButton";
import { Button } from "./Button";

interface DialogButtonsProps extends ComponentProps<typeof ActionButton> {
  /** Without it there is no way back for the moment. */
  onCancel: (() => void) | undefined;
  language: Language;
}

/** The footer of a dialog that does something: the way out, and the action, which submits the dialog's form. */
export function DialogButtons({ onCancel, language, ...action }: DialogButtonsProps) {
  return (
    <>
      <Button disabled={onCancel === undefined} onClick={onCancel}>
        {translate(language, "취소")}
      </Button>
      <ActionButton type="submit" kind="primary" {...action} />
    </>
  );
}
