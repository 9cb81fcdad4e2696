import type { Server, Socket } from "node:net";
import { createServer, type Server as SecureServer } from "node:tls";
import { generate } from "selfsigned";

/** The first byte of every secure connection. */
const handshake = 22;

/** A certificate for this machine that nobody vouches for. */
export async function certifyMachine(): Promise<{ key: string; cert: string }> {
  const { private: key, cert } = await generate([{ name: "commonName", value: "localhost" }], {
    keyType: "ec",
    extensions: [
      {
        name: "subjectAltName",
        altNames: [
          { type: 2, value: "localhost" },
          { type: 7, ip: "127.0.0.1" },
        ],
      },
    ],
  });
  return { key, cert };
}

/** Lets a server answer over https as well, on the same port. Call what this gives to cut everybody off. */
export function answerSecurely(server: Server): () => void {
  const listeners = server.listeners("connection");
  const accept = (socket: Socket) => {
    for (const listener of listeners) listener.call(server, socket);
  };
  let secure: Promise<SecureServer> | undefined;
  const open = async () => createServer(await certifyMachine(), accept);
  const sockets = new Set<Socket>();

  server.removeAllListeners("connection");
  server.on("connection", (socket) => {
    sockets.add(socket);
    socket.on("close", () => sockets.delete(socket));
    socket.on("error", () => socket.destroy());
    socket.once("readable", async () => {
      const first: Buffer | null = socket.read(1);
      if (first === null) return socket.destroy();
      socket.unshift(first);
      if (first[0] !== handshake) return accept(socket);
      secure ??= open();
      (await secure).emit("connection", socket);
    });
  });
  return () => {
    for (const socket of sockets) socket.destroy();
  };
}
