/*
 * Shows one person as a sidebar row and hands that person's id to `onStart` when it is pressed. It
 * keeps no state, so the parent decides when the row is busy or disabled.
 */
import type { DirectParticipant } from "../../contracts/conversations";
import type { PresenceStatus } from "../../contracts/presence";
import { type Language, translate } from "../../language/translate";
import { PersonAvatar } from "../../ui/PersonAvatar";
import { SidebarRow } from "../sidebar/SidebarRow";

interface CandidateRowProps {
  person: DirectParticipant;
  presence: PresenceStatus | undefined;
  /**
   * This reaches the row only as `aria-busy`; stopping further presses is left to `disabled`.
   */
  isBusy: boolean;
  disabled: boolean;
  language: Language;
  onStart: (userId: string) => void;
}

/** Somebody whom the filter found and with whom there is no conversation yet. */
export function CandidateRow({ person, presence, isBusy, disabled, language, onStart }: CandidateRowProps) {
  return (
    <SidebarRow
      mark={<PersonAvatar person={person} presence={presence} size="mini" />}
      name={person.displayName}
      aria-label={`${person.displayName} · ${translate(language, "선택하여 새 대화 시작")}`}
      aria-busy={isBusy}
      disabled={disabled}
      onClick={() => onStart(person.id)}
    />
  );
}
