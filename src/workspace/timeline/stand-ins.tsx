// Until the conversation folder has its own.
import type { Poll } from "../../contracts/activities";
import type { Language } from "../../language/translate";

export function PollCard({
  poll,
}: {
  poll: Poll;
  language: Language;
  busy: boolean;
  onVote: (body: { optionIds: string[] }) => Promise<void>;
  onClose: () => Promise<void>;
}) {
  return <p>{poll.question}</p>;
}
