#pragma once

#include <functional>
#include <string>

//     expect server agrees            the game shows the wallet, goods, caravan, hearts, missions and stories that the
//                                     server has stored; or: expect server agrees gems LOVE
//     remember player                 what the game shows of all that
//     expect remembered gems LOVE     the first login of a later start has brought the same
//     ask                             a harmless request, as any next tap may send one
using FetchAccount = std::function<void(std::function<void(const std::string& account)> take)>;
void addAgreementStep(FetchAccount fetchAccount);
