import type { ComponentProps } from "react";
import { useTranslate } from "../language/useTranslate";
import { ActionButton } from "./ActionButton";
import { Button } from "./Button";

interface DialogButtonsProps extends ComponentProps<typeof ActionButton> {
  /** Without it there is no way back for the moment. */
  onCancel: (() => void) | undefined;
}

/** The footer of a dialog that does something: the way out, and the action, which submits the dialog's form. */
export function DialogButtons({ onCancel, ...action }: DialogButtonsProps) {
  const t = useTranslate();
  return (
    <>
      <Button disabled={onCancel === undefined} onClick={onCancel}>
        {t("취소")}
      </Button>
      <ActionButton type="submit" kind="primary" {...action} />
    </>
  );
}
