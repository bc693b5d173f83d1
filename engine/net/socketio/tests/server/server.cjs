// Prints its port, then serves SocketIoTest until its input is closed.
const { Server } = require('socket.io');
const http = require('node:http').createServer();
const io = new Server(http, { pingInterval: 100, pingTimeout: 2000 });

io.of('/social')
  .use((socket, next) => next(socket.handshake.query.token === 'expired' ? new Error('NOT AUTHORIZED') : undefined))
  .on('connection', (socket) => {
    const { query, auth, headers } = socket.handshake;
    socket.emit('hello', { token: query.token, auth, header: headers.authorization, id: socket.id });
    socket.on('echo', (...values) => socket.emit('echo', ...values));
    socket.on('sum', (a, b, acknowledge) => acknowledge(a + b, 'done'));
    socket.on('ask', () => socket.emit('question', (answer) => socket.emit('echo', answer)));
    socket.on('binary', () => socket.emit('echo', Buffer.from([1, 2])));
    socket.on('pings', (acknowledge) => {
      let pongs = 0;
      socket.conn.on('heartbeat', () => ++pongs === 3 && acknowledge());
    });
    socket.on('kick', () => socket.disconnect());
    socket.on('cut', () => socket.conn.transport.socket.terminate());
    socket.on('freeze', () => (socket.conn.flush = () => {}));
    socket.on('exit', () => process.exit());
  });
io.on('connection', (socket) => socket.on('echo', () => socket.emit('echo', 'main')));

http.listen(0, '127.0.0.1', () => console.log(http.address().port));
process.stdin.on('end', () => process.exit()).resume();
