// Connects to the hubs with a client that knows nothing of this game, and lets a match begin over each transport.
import assert from "node:assert/strict";
import { HttpTransportType, HubConnectionBuilder, LogLevel } from "@microsoft/signalr";

const addresses = JSON.parse(process.argv[2]);
const login = await (await fetch(`${addresses.Server}/api/v1/auth/login`)).json();

const quickly = { searchSeconds: 0, rules: { clientWaitTimes: { initialTossTime: 0 } } };
await fetch(`${addresses.Server}/control/battles`, { method: "POST", body: JSON.stringify(quickly) });

async function connect(address, transport) {
  const hub = new HubConnectionBuilder()
    .withUrl(address, { transport, accessTokenFactory: () => login.accessToken })
    .configureLogging(LogLevel.Error)
    .build();
  await hub.start();
  return hub;
}
const next = (hub, message) => new Promise((resolve) => hub.on(message, resolve));

for (const transport of [HttpTransportType.WebSockets, HttpTransportType.LongPolling]) {
  const matchmaking = await connect(addresses.BattleStream, transport);
  assert.equal((await matchmaking.invoke("GetCurrentState")).type, 0);
  await assert.rejects(matchmaking.invoke("NoSuchMethod"), /no such method/);

  const prepared = next(matchmaking, "MatchPrepared");
  assert.equal((await matchmaking.invoke("Request")).status, 1);
  const match = await prepared;
  assert.equal(match.player1.id, login.user.id);

  const battle = await connect(match.destAddr + "battle", transport);
  const started = next(battle, "StartMatch");
  const roundStarted = next(battle, "RoundStart");
  assert.equal(await battle.invoke("Connect", match.matchId, { issuerPlayerId: login.user.id, connectReason: 0 }), 1);
  const state = await started;
  assert.equal(state.sequenceId, 1);
  assert.equal(state.data.playerReconnectDtoA.playerCardSetsReconnectDto.deckCards.cards.length, 20);

  await roundStarted;
  await battle.invoke("Surrender", match.matchId, { issuerPlayerId: login.user.id });
  assert.equal((await matchmaking.invoke("GetCurrentState")).type, 0);

  await Promise.all([matchmaking.stop(), battle.stop()]);
}
console.log("2 passed, 0 failed");
