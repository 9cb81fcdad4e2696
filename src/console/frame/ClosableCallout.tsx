import type { ComponentProps } from "react";
import { useTranslate } from "../../language/useTranslate";
import { Callout } from "../../ui/Callout";
import { IconButton } from "../../ui/IconButton";

interface ClosableCalloutProps extends Omit<ComponentProps<typeof Callout>, "action" | "onRetry"> {
  onClose: () => void;
}

/** What became of a change, until whoever has read it closes it. */
export function ClosableCallout({ onClose, ...callout }: ClosableCalloutProps) {
  const t = useTranslate();
  return <Callout {...callout} action={<IconButton icon="close" label={t("닫기")} onClick={onClose} />} />;
}
