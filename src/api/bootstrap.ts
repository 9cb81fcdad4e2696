import { Bootstrap } from "../contracts/bootstrap";
import { get, post, type RequestExtras, url } from "./request";

export const getBootstrap = (extras?: Pick<RequestExtras, "audience">) =>
  get(Bootstrap, "/api/v1/bootstrap", extras);

/** Binds the session to another team and answers with everything its workspace starts from. */
export const switchSessionTeam = (teamId: string) =>
  post(Bootstrap, url`/api/v1/teams/${teamId}/switch`, undefined, { audience: "anybody" });
