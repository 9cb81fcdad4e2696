import type { DirectParticipant } from "../../contracts/conversations";
import { type Language, translate } from "../../language/translate";
import { PersonRow } from "../../ui/PersonRow";
import { usePresence } from "./usePresence";

interface ParticipantListProps {
  participants: readonly DirectParticipant[];
  language: Language;
  onOpenProfile: (userId: string, row: HTMLElement) => void;
}

/** Everybody in a direct message. */
export function ParticipantList({ participants, language, onOpenProfile }: ParticipantListProps) {
  const presence = usePresence(participants.map(({ id }) => id));
  return participants.map((person) => (
    <PersonRow
      key={person.id}
      person={person}
      presence={presence[person.id]}
      title={`${person.displayName} · ${translate(language, "프로필 보기")}`}
      onPress={onOpenProfile}
    />
  ));
}
