/*
 * Packs the finished battle of a conversation into a replay and signs it with a random key looked
 * up by company. The replay holds the first state, the log and a hash of the final state, so that
 * playing the log again can be compared with the hash.
 */
import { createHash, createHmac, randomBytes } from "node:crypto";
import type { TankReplay, TankReplayEnvelope } from "../../../src/contracts/tank-battle";
import { canonicalTankJson } from "../../../src/games/tank/engine/replay";
import type { Conversation } from "../../conversation/conversation";
import type { Company } from "../../core/company";
import { found } from "../../core/errors";
import { ownState } from "../../core/own-state";
import { tableIn } from "./battle";

const signingKeyOf = ownState((_: Company) => randomBytes(32));

/** The last battle of a conversation from its first state on, signed. */
export function signReplay(company: Company, conversation: Conversation): TankReplayEnvelope {
  const game = found(tableIn(conversation).finished ?? undefined, "Replay");
  const replay: TankReplay = {
    version: 1,
    conversationId: conversation.id,
    initial: JSON.parse(game.gdd.initial ?? ""),
    records: game.gdd.log,
    finalHash: createHash("sha256").update(canonicalTankJson(game)).digest("hex"),
  };
  // The signature covers exactly this text, so the same string must be sent. Serializing the
  // replay a second time could change the bytes and spoil the signature.
  const data = JSON.stringify(replay);
  return { data, signature: createHmac("sha256", signingKeyOf(company)).update(data).digest("hex") };
}
