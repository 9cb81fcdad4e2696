import { useTranslate } from "../../language/useTranslate";
import { Button } from "../../ui/Button";
import { Callout } from "../../ui/Callout";

interface LoadFailureProps {
  /** What could not be had, from `usePagedList` or `useAnswer`; nothing shows unless it has failed. */
  of: { readonly failure: object | undefined; readonly reload: () => void };
  /** Says so. */
  children: string;
}

export function LoadFailure({ of: { failure, reload }, children }: LoadFailureProps) {
  const t = useTranslate();
  if (!failure) return null;
  return (
    <Callout
      kind="danger"
      action={
        <Button small kind="quiet" onClick={reload}>
          {t("다시 시도")}
        </Button>
      }
    >
      {children}
    </Callout>
  );
}
