/*
 * Fetches the local AI settings, checked against their contract.
 */
import { LocalAiSettings } from "../../contracts/ai/settings";
import { get } from "../request";

export const getLocalAiSettings = () => get(LocalAiSettings, "/api/v1/local-ai/settings");
