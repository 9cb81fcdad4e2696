/*
 * Runs the preparation first, then loads the TypeScript benchmark through tsx.
 */
import { prepare } from "./prepare.mjs";

prepare();

const { tsImport } = await import("tsx/esm/api");
await tsImport("../bench/run.ts", import.meta.url);
