/*
 * Renders a person as a sidebar row that starts a conversation at a click. The row keeps no state
 * of that start: its parent says when it is busy or disabled and receives the person's id.
 */
import type { DirectParticipant } from "../../contracts/conversations";
import { useSlice } from "../../core/context";
import { useTranslate } from "../../language/useTranslate";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { SidebarRow } from "../../ui/SidebarRow";

interface CandidateRowProps {
  person: DirectParticipant;
  /**
   * Only announces the work through aria-busy; it is `disabled` that keeps a second click from
   * starting again.
   */
  isBusy: boolean;
  disabled: boolean;
  onStart: (userId: string) => void;
}

/** Somebody whom the filter found and with whom there is no conversation yet. */
export function CandidateRow({ person, isBusy, disabled, onStart }: CandidateRowProps) {
  const t = useTranslate();
  const presence = useSlice(({ people }) => people.presence[person.id]);
  return (
    <SidebarRow
      mark={<PersonAvatar person={person} presence={presence} size="mini" />}
      name={person.displayName}
      aria-label={`${person.displayName} · ${t("선택하여 새 대화 시작")}`}
      aria-busy={isBusy}
      disabled={disabled}
      onClick={() => onStart(person.id)}
    />
  );
}
