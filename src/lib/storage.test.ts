import { afterEach, expect, it, vi } from "vitest";
import { readStorageItem, removeStorageItem, writeStorageItem } from "./storage";

afterEach(() => vi.unstubAllGlobals());

it("keeps working where the browser refuses storage, even its mere mention", () => {
  const refusing = () => {
    throw new DOMException("The operation is insecure.", "SecurityError");
  };
  vi.stubGlobal("localStorage", { getItem: refusing, setItem: refusing, removeItem: refusing });
  Object.defineProperty(globalThis, "sessionStorage", { configurable: true, get: refusing });

  for (const kind of ["persistent", "tab"] as const) {
    expect(readStorageItem(kind, "key")).toBeUndefined();
    expect(() => writeStorageItem(kind, "key", "text")).not.toThrow();
    expect(() => removeStorageItem(kind, "key")).not.toThrow();
  }
  Reflect.deleteProperty(globalThis, "sessionStorage");
});
