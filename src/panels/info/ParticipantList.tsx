import type { DirectParticipant } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { PersonRow } from "../../ui/PersonRow";
import { usePresence } from "./usePresence";

interface ParticipantListProps {
  participants: readonly DirectParticipant[];
  onOpenProfile: (userId: string, row: HTMLElement) => void;
}

/** Everybody in a direct message. */
export function ParticipantList({ participants, onOpenProfile }: ParticipantListProps) {
  const t = useTranslate();
  const presence = usePresence(participants.map(({ id }) => id));
  return participants.map((person) => (
    <PersonRow
      key={person.id}
      person={person}
      presence={presence[person.id]}
      title={`${person.displayName} · ${t("프로필 보기")}`}
      onPress={onOpenProfile}
    />
  ));
}
