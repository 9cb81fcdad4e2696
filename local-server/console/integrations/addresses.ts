import type { Team } from "../../core/company";
import { Refusal } from "../../core/errors";
import { integrationSettings } from "../policies";

/** Outside tools are reached by https, and inner hosts only where the team has allowed them. */
export function checkAddress(team: Team, address: string, code: string): void {
  const { protocol, hostname, host } = new URL(address);
  const { allowedInternalConnections: allowed } = integrationSettings.of(team);
  if (allowed.includes(hostname) || allowed.includes(host)) return;
  const isInner = /^(localhost|127\.|10\.|192\.168\.|\[)|^[^.]+$/.test(hostname);
  if (protocol !== "https:" || isInner) throw new Refusal(400, code, "This address may not be reached");
}
