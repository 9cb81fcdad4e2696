import { Bootstrap } from "../contracts/bootstrap";
import { get, post, url } from "./request";

export const getBootstrap = () => get(Bootstrap, "/api/v1/bootstrap");

/** Binds the session to another team and answers with everything its workspace starts from. */
export const switchSessionTeam = (teamId: string) => post(Bootstrap, url`/api/v1/teams/${teamId}/switch`);
