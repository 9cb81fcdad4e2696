import {
  type TankAmmo,
  type TankBattleState,
  type TankDirection,
  type TankId,
  type TankItemId,
  TankRoomOptions,
} from "../../../contracts/tank-battle";
import { FeatureState } from "../../../core/feature-state";

export interface TankBattle {
  conversationId: string;
  /** Of the person who plays or watches. */
  accountId: string;

  /** The battle on the screen; the server may have a newer one already. */
  game: TankBattleState | null;
  isLoading: boolean;
  fetching: "none" | "under way" | "asked again";
  /** An action is on its way. */
  isBusy: boolean;
  failure: { of: "fetching" | "acting"; text: string } | undefined;
  /** The finished battle that a new one may replace. */
  supersededId: string | undefined;
  /** The finished battle from whose result the person has gone back to the choice of tanks. */
  returnedFromId: string | undefined;

  /** The server's time, a few times a second. */
  now: number;
  /** How far the server's clock is ahead of this device's. */
  clockOffset: number;
  /** The server's time in its latest answer. */
  answeredAt: number;

  /** For a battle that the person opens or joins. */
  tank: TankId;
  isRandomTank: boolean;
  mode: "pvp" | "solo";
  options: TankRoomOptions;

  angle: number;
  direction: TankDirection;
  ammo: TankAmmo;
  item: TankItemId | null;
  /** The power to fire with when no charge gives it. */
  power: number;
  /** Where the power gauge is marked. */
  powerTarget: number | undefined;

  /** Asks whether the person really wants to leave. */
  isLeaving: boolean;
  isReplayOpen: boolean;
}

/** The battle of the conversation in which its dialog is open. */
export const battleState = new FeatureState<TankBattle>((core) => ({
  conversationId: "",
  accountId: core.accountKey,
  game: null,
  isLoading: true,
  fetching: "none",
  isBusy: false,
  failure: undefined,
  supersededId: undefined,
  returnedFromId: undefined,
  now: Date.now(),
  clockOffset: 0,
  answeredAt: 0,
  tank: "scout",
  isRandomTank: false,
  mode: "pvp",
  options: TankRoomOptions.parse({}),
  angle: 30,
  direction: 1,
  ammo: "basic",
  item: null,
  power: 50,
  powerTarget: undefined,
  isLeaving: false,
  isReplayOpen: false,
}));
