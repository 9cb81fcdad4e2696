import { afterEach, expect, it, vi } from "vitest";
import { emptyStorage, readStorageItem, removeStorageItem, writeStorageItem } from "./storage";

afterEach(() => vi.unstubAllGlobals());

it("keeps working where the browser refuses storage, even its mere mention", () => {
  const refusing = () => {
    throw new DOMException("The operation is insecure.", "SecurityError");
  };
  vi.stubGlobal("localStorage", { getItem: refusing, setItem: refusing, removeItem: refusing });
  // Here the getter itself throws, before there is a store to call, so the helpers must look the
  // store up inside their try.
  Object.defineProperty(globalThis, "sessionStorage", { configurable: true, get: refusing });

  for (const kind of ["persistent", "tab"] as const) {
    expect(readStorageItem(kind, "key")).toBeUndefined();
    expect(() => writeStorageItem(kind, "key", "text")).not.toThrow();
    expect(() => removeStorageItem(kind, "key")).not.toThrow();
  }
  // Unstubbing restores only what stubGlobal replaced; this property was defined by hand.
  Reflect.deleteProperty(globalThis, "sessionStorage");
});

it("stays empty after everything was removed, until writing is allowed again", () => {
  const stored = new Map([["draft", "text"]]);
  const storage = {
    getItem: (key: string) => stored.get(key) ?? null,
    setItem: (key: string, text: string) => stored.set(key, text),
    clear: () => stored.clear(),
  };
  vi.stubGlobal("localStorage", storage);
  vi.stubGlobal("sessionStorage", storage);

  const allowWriting = emptyStorage();
  // The map would take this text, so the undefined below comes from the lock alone.
  writeStorageItem("persistent", "draft", "text");
  expect(readStorageItem("persistent", "draft")).toBeUndefined();
  allowWriting();
  writeStorageItem("persistent", "draft", "text");
  expect(readStorageItem("persistent", "draft")).toBe("text");
});
