// What the app stores sell for this game, a table a store.
#pragma once

#include <string>

#include "rules/Table.h"

namespace rules {

struct Product {
    std::string productId;  // the store's name of it
    std::string productName;
    double price = 0;  // on the shelf; the store itself may ask for another, in the buyer's currency
    std::string currency;
    int goldCount = 0;
    void read(Row& row) {
        row("productId", productId)("productName", productName)("price", price)("currency", currency)("goldCount", goldCount);
    }
};

// By the name that the store's channel gives its table; nullptr for a store that is not known here.
const Table<Product>* getProducts(const std::string& table);

// The row that holds the goods of a product key in that table; nullptr when there is none.
const Product* getProduct(const std::string& table, int productKey);

}  // namespace rules
