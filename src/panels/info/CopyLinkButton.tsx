import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { useCopy } from "../../ui/useCopy";

/** Copies an address and says so for a moment. */
export function CopyLinkButton({ url }: { url: string }) {
  const t = useTranslate();
  const { copied, copy } = useCopy(url, 1_600);
  return (
    <Button icon={copied ? "check" : "link"} aria-live="polite" onClick={() => void copy()}>
      {t(copied ? "복사됨" : "링크 복사")}
    </Button>
  );
}
