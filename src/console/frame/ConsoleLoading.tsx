import { useTranslate } from "../../language/useTranslate";
import { describeRefusal } from "../../lib/describe-refusal";
import { SystemConsoleNotice } from "./SystemConsoleNotice";

interface ConsoleLoadingProps {
  /** The record that the page waits for, from `useAnswer`. */
  of: { readonly failure: { readonly error: unknown } | undefined; readonly reload: () => void };
  loading: string;
  failed: string;
  /** Says no more than that, whatever the server gives as a reason. */
  hidesReason?: boolean;
}

/** Stands in for a page whose record is on its way, or could not be had. */
export function ConsoleLoading({
  of: { failure, reload },
  loading,
  failed,
  hidesReason = false,
}: ConsoleLoadingProps) {
  const t = useTranslate();
  if (!failure) return <SystemConsoleNotice label={loading} />;
  return (
    <SystemConsoleNotice
      label={hidesReason ? failed : describeRefusal(failure.error, failed)}
      actionLabel={t("다시 시도")}
      onAction={reload}
    />
  );
}
