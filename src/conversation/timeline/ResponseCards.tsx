/*
 * Draws one card for each answer, in the order given, with its time written by the reader's clock
 * settings.
 */
import type { SlashCommandResponse } from "../../contracts/slash-commands";
import { type ClockSettings, dateTimeFormat } from "../../lib/format";
import { EphemeralResponseCard } from "../message/EphemeralResponseCard";

interface ResponseCardsProps {
  responses: readonly SlashCommandResponse[] | undefined;
  clock: ClockSettings;
}

/** What commands have answered to this person alone. */
export function ResponseCards({ responses, clock }: ResponseCardsProps) {
  // No list gives undefined, which React draws as nothing. The key adds createdAt, so answers to
  // one invocation stay apart if their times differ.
  return responses?.map((response) => (
    <EphemeralResponseCard
      key={`${response.invocationId} ${response.createdAt}`}
      response={response}
      timeLabel={dateTimeFormat("time", clock).format(Date.parse(response.createdAt))}
    />
  ));
}
