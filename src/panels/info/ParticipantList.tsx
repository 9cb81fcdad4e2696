/*
 * Lists the people of a direct message, each with presence and a press that opens the profile.
 * Presence is asked for all ids in one call and then looked up per row by id.
 */
import type { DirectParticipant } from "../../contracts/conversations";
import { useTranslate } from "../../language/useTranslate";
import { PersonRow } from "../../ui/PersonRow";
import { useOpenProfile } from "../profile/useOpenProfile";
import { usePresence } from "./usePresence";

/** Everybody in a direct message. */
export function ParticipantList({ participants }: { participants: readonly DirectParticipant[] }) {
  const t = useTranslate();
  const openProfile = useOpenProfile();
  const presence = usePresence(participants.map(({ id }) => id));
  return participants.map((person) => (
    <PersonRow
      key={person.id}
      person={person}
      presence={presence[person.id]}
      title={`${person.displayName} · ${t("프로필 보기")}`}
      onPress={openProfile}
    />
  ));
}
