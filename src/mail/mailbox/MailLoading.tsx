import { useFeatureState } from "../../core/feature-state";
import { Loading } from "../../ui/Loading";
import { type MailLoad, mailbox } from "./mailbox";

/** Stands where mails will be, unless they could not be loaded: the mailbox says so above. */
export function MailLoading({ source, text }: { source: MailLoad; text: string }) {
  const hasFailed = useFeatureState(mailbox, ({ errorSource }) => errorSource === source);
  if (hasFailed) return null;
  return (
    <div className="mail-loading">
      <Loading text={text} shape="people" />
    </div>
  );
}
